namespace Jorvat.Game.Analytics;

/// <summary>One named text of an analytics event, owned by an enumeration of the vocabulary.</summary>
public sealed class AEParameter(Type type, string name)
{
    public readonly Type type = type;
    public readonly string name = name;
    public string param = "";
}
