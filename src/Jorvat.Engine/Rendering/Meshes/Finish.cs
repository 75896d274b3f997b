namespace Jorvat.Engine.Rendering;

/// <summary>How a surface takes light and paint. The numbers are what a vertex stores.</summary>
public enum Finish : sbyte
{
    Matte = 0,
    Metal = 64,

    /// <summary>Slightly glossy, and multiplied by the material's colour or camouflage.</summary>
    Painted = 127,

    /// <summary>Gives its own light: lamps, embers.</summary>
    Glowing = -127,
}
