using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>A lamp that lights meshes around it and casts no shadow. The four nearest to the camera shine.</summary>
public sealed class PointLight : Drawn<PointLight>
{
    public Color Color { get; set; } = Color.White;
    public float Power { get; set; } = 1;

    /// <summary>The distance at which its light ends.</summary>
    public float Range { get; set; } = 10;
}
