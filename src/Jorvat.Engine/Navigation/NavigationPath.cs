namespace Jorvat.Engine.Navigation;

/// <summary>The answer to a path query. One object serves query after query.</summary>
public sealed class NavigationPath
{
    readonly List<Vector3> corners = [];

    public PathStatus Status { get; internal set; }

    /// <summary>Corner 0 is the start.</summary>
    public IReadOnlyList<Vector3> Corners => corners;

    public void Clear()
    {
        corners.Clear();
        Status = PathStatus.Invalid;
    }

    /// <summary>Leaves out a corner that lies, seen from above, on the one before.</summary>
    internal void Add(Vector3 corner)
    {
        if (corners.Count == 0 || ((corner - corners[^1]) with { Y = 0 }).LengthSquared() > 0.001f)
            corners.Add(corner);
    }
}
