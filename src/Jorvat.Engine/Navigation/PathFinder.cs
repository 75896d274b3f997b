namespace Jorvat.Engine.Navigation;

/// <summary>Finds paths and free places on one grid, around whatever obstacles stand on it at the moment.</summary>
public sealed class PathFinder
{
    /// <summary>How far from free ground the ends of a path may lie.</summary>
    const float SnapDistance = 10;

    readonly NavigationGrid grid;
    readonly PatchMap map;
    readonly PathSearch search;
    readonly List<Footprint> cuts = [];

    public PathFinder(NavigationGrid grid)
    {
        this.grid = grid;
        map = new PatchMap(grid);
        search = new PathSearch(map);
    }

    /// <summary>Replaces the moving obstacles; only those that changed cost anything.</summary>
    public void SetObstacles(List<Footprint> obstacles)
    {
        for (var i = cuts.Count - 1; i >= 0; i--)
        {
            if (obstacles.Contains(cuts[i]))
                continue;
            map.Heal(cuts[i]);
            cuts.RemoveAt(i);
        }
        foreach (var obstacle in obstacles)
        {
            if (cuts.Contains(obstacle))
                continue;
            map.Cut(obstacle);
            cuts.Add(obstacle);
        }
        map.Refresh();
    }

    public bool TryFindNearest(Vector3 point, float maxDistance, out Vector3 nearest)
    {
        var isFound = Snap(point, maxDistance, out var cells) is not null;
        nearest = isFound ? grid.ToGround(cells) : point;
        return isFound && Vector3.Distance(point, nearest) <= maxDistance;
    }

    public PathStatus FindPath(Vector3 from, Vector3 to, NavigationPath path)
    {
        path.Clear();
        if (
            Snap(from, SnapDistance, out var start) is not { } first
            || Snap(to, SnapDistance, out var end) is not { } last
        )
            return PathStatus.Invalid;
        var arrives = search.Run(first, start, last, end);
        path.Add(from);
        foreach (var corner in search.Corners)
            path.Add(grid.ToGround(corner));
        // A goal close to a wall counts as reached: the hull covers the rest.
        var isAtGoal = Vector2.Distance(end, grid.ToCells(to)) <= grid.Clearance / grid.CellSize + 1;
        return path.Status = arrives && isAtGoal ? PathStatus.Complete : PathStatus.Partial;
    }

    Patch? Snap(Vector3 point, float maxDistance, out Vector2 cells)
    {
        var wanted = grid.ToCells(point);
        var patch = float.IsFinite(point.LengthSquared()) ? map.Nearest(wanted, maxDistance / grid.CellSize) : null;
        cells = patch?.Cells.Clamp(wanted) ?? default;
        return patch;
    }
}
