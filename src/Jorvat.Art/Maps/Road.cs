using Jorvat.Art.Modelling;

namespace Jorvat.Art.Maps;

/// <summary>A way that bends smoothly past the given (x, z). Scattered things keep off it.</summary>
public sealed class Road(float width, params Vector2[] through)
{
    readonly Vector2[] path = through.Length > 2 ? Outlines.Smooth(through) : through;

    public bool IsPaved { get; init; }

    /// <summary>The distance from the road's edge; negative on the road.</summary>
    public float DistanceTo(Vector2 point) => Outlines.DistanceToPath(path, point) - width / 2;
}
