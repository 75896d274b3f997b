using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>A wheel seen from the side: its centre as (z, y) and its radius.</summary>
public readonly record struct RoadWheel(Vector2 Centre, float Radius, bool IsSprocket = false)
{
    public IEnumerable<Vector2> Rim(int corners, float grownBy)
    {
        var centre = Centre;
        var radius = Radius + grownBy;
        return Enumerable.Range(0, corners).Select(i => centre + Outlines.Direction(i * MathF.Tau / corners) * radius);
    }
}
