namespace Jorvat.Engine.Rendering;

/// <summary>Gives a scene its sun, sky and haze.</summary>
public sealed class Sky : Drawn<Sky>
{
    /// <summary>The sky that was enabled last, if any.</summary>
    public static Sky? Current => All.IsEmpty ? null : All[^1];

    public required Lighting Lighting { get; set; }

    /// <summary>Its <see cref="MaterialKeys.SkyRotation"/> turns the clouds.</summary>
    public Material Material { get; } = new() { Name = "Sky" };
}
