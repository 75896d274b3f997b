namespace Jorvat.Engine.Navigation;

/// <summary>What a vehicle can drive over, under and past.</summary>
public sealed record NavigationSettings
{
    public float CellSize { get; init; } = 1;

    /// <summary>How far a path keeps from obstacles, cliffs and the map's edge: a little over half a hull's width.</summary>
    public float Clearance { get; init; } = 2;

    /// <summary>Degrees.</summary>
    public float SteepestSlope { get; init; } = 32;

    /// <summary>Obstacles that stand no higher above the ground are driven over.</summary>
    public float StepHeight { get; init; } = 0.05f;

    /// <summary>Obstacles that begin higher above the ground are driven under.</summary>
    public float Headroom { get; init; } = 3;

    /// <summary>Closes further places, such as deep water or the land outside the battlefield.</summary>
    public Func<Vector3, bool>? IsForbidden { get; init; }
}
