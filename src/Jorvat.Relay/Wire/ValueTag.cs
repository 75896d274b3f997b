namespace Jorvat.Relay.Wire;

/// <summary>The closed list of kinds of value that can travel.</summary>
enum ValueTag : byte
{
    Null,
    False,
    True,
    Byte,
    Short,
    Int,
    Long,
    Float,
    Double,
    Text,
    Vector2,
    Vector3,
    Quaternion,
    Bytes,
    Ints,
    Floats,
    Texts,
    Values,
    Custom,
    Customs,
}
