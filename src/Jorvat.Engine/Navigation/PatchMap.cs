/*
 * Keeps the free ground of a grid as rectangles, which PathSearch walks as its graph and
 * PathFinder uses to snap points. Cut and Heal only change the obstacle count of each covered cell
 * and mark its tile stale; the patches stay as they were until Refresh rebuilds those tiles. At
 * and Nearest therefore answer as of the latest Refresh. A patch lies within one tile, and after a
 * rebuild patchOfCell and the tile's list hold the same patches.
 */
namespace Jorvat.Engine.Navigation;

/// <summary>
/// The free cells of a grid merged into rectangles, tile by tile. Neighbours are read from the cells along a border,
/// so a moving obstacle rebuilds only the tiles it touches.
/// </summary>
sealed class PatchMap
{
    const int TileSize = 32;

    readonly NavigationGrid grid;
    readonly int tilesX;
    readonly int tilesZ;
    readonly Patch?[] patchOfCell;
    readonly short[] obstaclesOnCell;
    readonly List<Patch>[] tiles;
    readonly bool[] isStale;
    /// <summary>
    /// Patches of rebuilt tiles, kept for reuse. They still carry the notes of an old search, which
    /// PathSearch tells apart by their number.
    /// </summary>
    readonly Stack<Patch> spare = [];

    public PatchMap(NavigationGrid grid)
    {
        this.grid = grid;
        (tilesX, tilesZ) = ((grid.CellsX + TileSize - 1) / TileSize, (grid.CellsZ + TileSize - 1) / TileSize);
        patchOfCell = new Patch[grid.CellsX * grid.CellsZ];
        obstaclesOnCell = new short[patchOfCell.Length];
        tiles = [.. Enumerable.Range(0, tilesX * tilesZ).Select(_ => new List<Patch>())];
        // Stale from the start, so the first Refresh builds the whole map.
        isStale = [.. tiles.Select(_ => true)];
        Refresh();
    }

    /// <summary>
    /// Off the grid gives null, just like a blocked cell. As a uint, -1 becomes a huge number, so
    /// one comparison checks both ends.
    /// </summary>
    public Patch? At(int x, int z) =>
        (uint)x < grid.CellsX && (uint)z < grid.CellsZ ? patchOfCell[z * grid.CellsX + x] : null;

    public void Cut(in Footprint obstacle) => Count(obstacle, 1);

    public void Heal(in Footprint obstacle) => Count(obstacle, -1);

    /// <summary>Takes the cuts and heals since the last call into account.</summary>
    public void Refresh()
    {
        for (var tile = 0; tile < tiles.Length; tile++)
        {
            if (isStale[tile])
                Rebuild(tile);
            isStale[tile] = false;
        }
    }

    /// <summary>The patch nearest to a point and no farther than the reach, both in cells.</summary>
    public Patch? Nearest(Vector2 point, float reach)
    {
        if (At((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y)) is { } under)
            return under;
        Patch? nearest = null;
        var best = reach * reach;
        for (var tile = 0; tile < tiles.Length; tile++)
        {
            // Patches do not cross tiles, so a tile whose box is no nearer than the best so far
            // can be passed over whole.
            if (Vector2.DistanceSquared(CellsOf(tile).Clamp(point), point) >= best)
                continue;
            foreach (var patch in tiles[tile])
            {
                var distance = Vector2.DistanceSquared(patch.Cells.Clamp(point), point);
                if (distance < best)
                {
                    nearest = patch;
                    best = distance;
                }
            }
        }
        return nearest;
    }

    void Count(in Footprint obstacle, short change)
    {
        var range = grid.Around(obstacle);
        for (var z = range.Z0; z < range.Z1; z++)
        for (var x = range.X0; x < range.X1; x++)
        {
            if (!grid.IsCovered(x, z, obstacle))
                continue;
            // A count lets obstacles overlap: with two on a cell, healing one leaves 1 and the
            // cell stays closed. Heal needs the same footprint that was cut, or the count does not
            // return to zero.
            obstaclesOnCell[z * grid.CellsX + x] += change;
            isStale[z / TileSize * tilesX + x / TileSize] = true;
        }
    }

    CellRange CellsOf(int tile)
    {
        // A grid 70 cells wide has 3 tiles in a row; tile 5 starts at x 64, z 32 and is cut off at
        // x 70.
        var (x, z) = (tile % tilesX * TileSize, tile / tilesX * TileSize);
        return new CellRange(x, z, Math.Min(x + TileSize, grid.CellsX), Math.Min(z + TileSize, grid.CellsZ));
    }

    void Rebuild(int tile)
    {
        foreach (var old in tiles[tile])
            spare.Push(old);
        tiles[tile].Clear();
        var cells = CellsOf(tile);
        // IsUnclaimed looks for null, so the old claims must go before new patches are laid.
        Assign(cells, null);
        for (var z = cells.Z0; z < cells.Z1; z++)
        for (var x = cells.X0; x < cells.X1; x++)
        {
            if (!IsUnclaimed(x, z))
                continue;
            var patch = spare.TryPop(out var reused) ? reused : new Patch();
            patch.Cells = LargestRectangle(cells with { X0 = x, Z0 = z });
            Assign(patch.Cells, patch);
            tiles[tile].Add(patch);
        }
    }

    /// <summary>The largest unclaimed rectangle that begins in the first corner of the limits.</summary>
    CellRange LargestRectangle(CellRange limits)
    {
        var largest = limits;
        var largestArea = 0;
        var widest = limits.X1;
        for (var z = limits.Z0; z < limits.Z1 && widest > limits.X0; z++)
        {
            var x = limits.X0;
            while (x < widest && IsUnclaimed(x, z))
                x++;
            // A rectangle is no wider than its narrowest row. Rows of 5, 3 and 3 free cells give
            // areas of 5, 6 and 9, so the 3 by 3 block wins.
            widest = x;
            var area = (x - limits.X0) * (z + 1 - limits.Z0);
            if (area > largestArea)
            {
                largest = limits with { X1 = x, Z1 = z + 1 };
                largestArea = area;
            }
        }
        return largest;
    }

    bool IsUnclaimed(int x, int z) =>
        patchOfCell[z * grid.CellsX + x] is null && obstaclesOnCell[z * grid.CellsX + x] == 0 && grid.IsOpen(x, z);

    void Assign(CellRange cells, Patch? patch)
    {
        for (var z = cells.Z0; z < cells.Z1; z++)
            patchOfCell.AsSpan(z * grid.CellsX + cells.X0, cells.X1 - cells.X0).Fill(patch);
    }
}
