namespace Jorvat.Engine.Navigation;

/// <summary>Paths and free places on the loaded map. Without a map every path is invalid and no place is found.</summary>
public static class Navigator
{
    public const int AllAreas = ~0;
    const int WalkableArea = 0;

    static readonly List<Footprint> footprints = [];

    internal static PathFinder? Finder { get; set; }
    internal static List<NavigationObstacle> Obstacles { get; } = [];

    /// <summary>The number of an area's bit in a mask; -1 for an unknown name. All free ground is "Walkable".</summary>
    public static int AreaByName(string name) => name == "Walkable" ? WalkableArea : -1;

    /// <summary>An obstacle that holds the start is the asker's own, and is left out.</summary>
    public static PathStatus FindPath(Vector3 from, Vector3 to, int areaMask, NavigationPath path)
    {
        path.Clear();
        return Prepare(areaMask, asker: from)?.FindPath(from, to, path) ?? PathStatus.Invalid;
    }

    public static bool TryFindNearest(Vector3 point, float maxDistance, int areaMask, out Vector3 nearest)
    {
        nearest = point;
        return Prepare(areaMask, asker: null)?.TryFindNearest(point, maxDistance, out nearest) == true;
    }

    /// <summary>Obstacles are cut in only when someone asks: moving them costs nothing, and switching acts at once.</summary>
    static PathFinder? Prepare(int areaMask, Vector3? asker)
    {
        if (Finder is null || (areaMask >> WalkableArea & 1) == 0)
            return null;
        footprints.Clear();
        foreach (var obstacle in Obstacles)
        {
            var footprint = obstacle.Footprint;
            if (asker is not { } start || footprint.DistanceTo(new Vector2(start.X, start.Z)) > 0)
                footprints.Add(footprint);
        }
        Finder.SetObstacles(footprints);
        return Finder;
    }
}
