using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>A glow around a lamp that keeps its size on screen.</summary>
public sealed class LensFlare : Drawn<LensFlare>
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Sets its size: at 1 it spans about a third of the view's height.</summary>
    public float Brightness { get; set; } = 0.3f;
}
