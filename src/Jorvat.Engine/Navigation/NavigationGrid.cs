/*
 * Bakes terrain and obstacles into one flag per cell and answers whether a place is open. Bake
 * first opens everything but a rim, then Close shuts cells for each obstacle and for each spot of
 * impassable ground, which is expressed as an obstacle too. Clearance is already worked into the
 * flags, so a vehicle can be treated as a point. Write and Read store the result without the other
 * settings.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Navigation;

/// <summary>The baked navigation data of a map: the cells on which the middle of a vehicle may be.</summary>
public sealed class NavigationGrid : IAsset<NavigationGrid>
{
    /// <summary>
    /// Row after row along x: cell (x, z) is at z * CellsX + x.
    /// </summary>
    readonly bool[] open;

    /// <summary>
    /// Sizes are cut to whole cells; a strip of ground too narrow for one is left out.
    /// </summary>
    NavigationGrid(HeightField ground, float cellSize, float clearance)
    {
        (Ground, CellSize, Clearance) = (ground, cellSize, clearance);
        (CellsX, CellsZ) = ((int)(ground.Size.X / cellSize), (int)(ground.Size.Y / cellSize));
        open = new bool[CellsX * CellsZ];
    }

    public HeightField Ground { get; }
    public float CellSize { get; }
    public float Clearance { get; }
    public int CellsX { get; }
    public int CellsZ { get; }

    public static NavigationGrid Bake(
        HeightField ground,
        IEnumerable<Footprint> obstacles,
        NavigationSettings? settings = null
    )
    {
        settings ??= new NavigationSettings();
        var grid = new NavigationGrid(ground, settings.CellSize, settings.Clearance);
        grid.OpenAllButTheRim();
        foreach (var obstacle in obstacles.Concat(grid.ImpassableGround(settings)))
            grid.Close(obstacle, settings);
        return grid;
    }

    /// <summary>
    /// A negative index becomes a huge unsigned number, so one comparison checks both ends.
    /// </summary>
    public bool IsOpen(int x, int z) => (uint)x < CellsX && (uint)z < CellsZ && open[z * CellsX + x];

    public bool IsOpen(Vector3 point)
    {
        // Rounds down, as a plain cast would move -0.5 into cell 0 and let points just off the map
        // pass.
        var cell = Vector2.Round(ToCells(point), MidpointRounding.ToNegativeInfinity);
        return IsOpen((int)cell.X, (int)cell.Y);
    }

    internal Vector2 ToCells(Vector3 point) => (new Vector2(point.X, point.Z) - Ground.Origin) / CellSize;

    internal Vector3 ToGround(Vector2 cells)
    {
        var flat = Ground.Origin + cells * CellSize;
        return Ground.PointAt(flat.X, flat.Y);
    }

    /// <summary>The cells that an obstacle may close; <see cref="IsCovered"/> tells which of them it does.</summary>
    internal CellRange Around(in Footprint obstacle)
    {
        // The extra cell makes up for cutting the limits to integers. An obstacle far off the map
        // is clamped to an empty range.
        var reach = new Vector2((obstacle.Reach + Clearance) / CellSize + 1);
        var all = new Vector2(CellsX, CellsZ);
        var min = Vector2.Clamp(ToCells(obstacle.Center) - reach, Vector2.Zero, all);
        var max = Vector2.Clamp(ToCells(obstacle.Center) + reach, Vector2.Zero, all);
        return new CellRange((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
    }

    /// <summary>
    /// Measured from the cell's middle. With cells of 1 and a clearance of 2 the limit is 2.25:
    /// from a single point, a cell 1 across and 2 along (2.24) is covered, one 2 by 2 away (2.83)
    /// is not.
    /// </summary>
    internal bool IsCovered(int x, int z, in Footprint obstacle) =>
        obstacle.DistanceTo(Ground.Origin + Middle(x, z) * CellSize) <= Clearance + CellSize / 4;

    static Vector2 Middle(int x, int z) => new(x + 0.5f, z + 0.5f);

    void OpenAllButTheRim()
    {
        var rim = (int)MathF.Ceiling(Clearance / CellSize);
        for (var z = rim; z < CellsZ - rim; z++)
        for (var x = rim; x < CellsX - rim; x++)
            open[z * CellsX + x] = true;
    }

    IEnumerable<Footprint> ImpassableGround(NavigationSettings settings)
    {
        // The slope is compared as rise over run: 32 degrees allow about 0.62.
        var steepest = MathF.Tan(float.DegreesToRadians(settings.SteepestSlope));
        for (var z = 0; z < CellsZ; z++)
        for (var x = 0; x < CellsX; x++)
        {
            var point = ToGround(Middle(x, z));
            Ground.HeightAt(point.X, point.Z, out var slope);
            if (slope.Length() > steepest || settings.IsForbidden?.Invoke(point) == true)
                yield return new Footprint(point, new Vector3(0, float.PositiveInfinity, 0));
        }
    }

    void Close(in Footprint obstacle, NavigationSettings settings)
    {
        var range = Around(obstacle);
        for (var z = range.Z0; z < range.Z1; z++)
        for (var x = range.X0; x < range.X1; x++)
        {
            if (!open[z * CellsX + x] || !IsCovered(x, z, obstacle))
                continue;
            var ground = ToGround(Middle(x, z)).Y;
            // Heights count from the ground under each cell, so one long box may close some cells
            // and leave others open. With a headroom of 3, a beam starting at 2 blocks and one at
            // 4 does not.
            if (obstacle.Top > ground + settings.StepHeight && obstacle.Bottom < ground + settings.Headroom)
                open[z * CellsX + x] = false;
        }
    }

    /// <summary>
    /// No cell count is stored: Read works it out from the ground and the cell size, so both
    /// methods must keep the same order.
    /// </summary>
    public void Write(BinaryWriter writer)
    {
        Ground.Write(writer);
        writer.Write(CellSize);
        writer.Write(Clearance);
        foreach (var cell in open)
            writer.Write(cell);
    }

    public static NavigationGrid Read(BinaryReader reader)
    {
        var grid = new NavigationGrid(HeightField.Read(reader), reader.ReadSingle(), reader.ReadSingle());
        for (var i = 0; i < grid.open.Length; i++)
            grid.open[i] = reader.ReadBoolean();
        return grid;
    }
}
