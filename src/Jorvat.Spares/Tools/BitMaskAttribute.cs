namespace Jorvat.Spares.Tools;

/// <summary>Marks an integer field as a set of flags of an enumeration. The running game does not read it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BitMaskAttribute(Type type) : Attribute
{
    public readonly Type type = type;
}
