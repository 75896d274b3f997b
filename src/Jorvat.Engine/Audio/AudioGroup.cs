namespace Jorvat.Engine.Audio;

/// <summary>A named gain that several sources share.</summary>
public sealed class AudioGroup(string name)
{
    public string Name => name;
    public float Gain { get; set; } = 1;
}
