/*
 * Models a covered tank by letting a grid of cloth fall over a hidden one. Build puts hull and
 * turret into a draft that serves only as a shape to probe, Drape returns a height for each grid
 * corner, and Build joins those corners into triangles. Only the cloth, its ropes and the gun
 * barrel end up in the mesh.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Vehicles;

/// <summary>A tank under a roped tarpaulin: what the hangar shows for a vehicle that is still to come.</summary>
public static class VeiledVehicle
{
    public const string Name = "Tank_ComingSoon";
    /// <summary>
    /// The grid spans 24 * 0.25 = 6 units across and 40 * 0.25 = 10 along, centred on the origin.
    /// Corner halves the counts as integers, so they must stay even.
    /// </summary>
    const float Cell = 0.25f;
    const int Columns = 24;
    const int Rows = 40;

    public static Model Build()
    {
        // Throws when the fleet has no design with this hull style.
        var design = Fleet.All.First(design => design.Hull.Style == HullStyle.Pike);
        var turret = Poses.At(new(0, design.Deck, design.Turret.Ahead));
        var hidden = new MeshDraft().Add(new HullShell(design).Build()).Add(TurretShell.Build(design.Turret), turret);

        var heights = Drape(new SurfaceProbe(hidden));

        Vector3 At(int column, int row) => Corner(column, row) with { Y = heights[column, row] };
        var cloth = new MeshDraft();
        for (var row = 0; row < Rows; row++)
        for (var column = 0; column < Columns; column++)
        {
            // In this order (b - a) x (c - a) points up, so both triangles face the sky.
            var (a, b, c, d) = (At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row));
            // Leaves out a cell whose corners average at or below the ground. One with heights
            // 0.3, 0.1, -0.1 and -0.2 stays, so the hem may dip under.
            if (a.Y + b.Y + c.Y + d.Y <= 0)
                continue;
            // Rows 6, 18 and 30 are darker, and ropes cross at rows 0, 12, 24 and 36 wherever the
            // cloth was not skipped.
            cloth.Ink(row % 12 == 6 ? 0x46533Fu : 0x55654C).Triangle(a, b, c).Triangle(a, c, d);
            if (row % 12 == 0)
                cloth.Ink(Pigments.Canvas).Rod(a, d, 0.05f);
        }
        // Measured from the turret, hence the turret's pose is applied as well.
        var gunPivot = new Vector3(0, design.Turret.GunHeight, design.Turret.Front * 0.8f);
        cloth.Add(
            Barrels.Near(design).Change(v => v with { Colour = v.Colour * 0.45f, Coat = Coat.Metal }),
            Poses.At(gunPivot) * turret
        );
        // BakeModels files the model under its root's name, and the icon uses the same constant.
        var root = new ModelNode(Name);
        root.Add(new("Body")).Add(new("Mesh_Body") { Mesh = cloth.Shade(1).ToMesh() });
        return new Model(root);
    }

    static Vector3 Corner(int column, int row) => new((column - Columns / 2) * Cell, 0, (row - Rows / 2) * Cell);

    // The cloth hangs from every point that it rests on, in folds.
    static float[,] Drape(SurfaceProbe shape)
    {
        // Probes start at this height and look down: a hit after 4.5 gives a rest at 1.5. The
        // hidden tank has to stay below it.
        const float Above = 6;
        var grid = Enumerable
            .Range(0, (Columns + 1) * (Rows + 1))
            .Select(i => (Column: i % (Columns + 1), Row: i / (Columns + 1)));
        Vector3[] rests =
        [
            .. grid.Select(at => Corner(at.Column, at.Row))
                .Select(point =>
                    point with
                    {
                        Y = Above - shape.Distance(point with { Y = Above }, -Vector3.UnitY, Above, out _),
                    }
                ),
        ];
        var heights = new float[Columns + 1, Rows + 1];
        foreach (var (column, row) in grid)
        {
            var point = Corner(column, row);
            // Noise varies the steepness from corner to corner, which makes the folds.
            var fall = 3.4f + 1.1f * Fractal.At(new Vector2(point.X, point.Z) * 1.4f, 3);
            float Hang(Vector3 rest) => rest.Y - fall * MathF.Pow(Vector3.Distance(rest with { Y = 0 }, point), 1.5f);
            // The highest claim wins. A rest at height 2, 0.25 away, with a fall of 3.4 holds the
            // cloth at 2 - 3.4 * 0.125 = 1.575. A corner's own rest is at distance 0, so the cloth
            // never sinks below it.
            heights[column, row] = rests.Max(Hang);
        }
        return heights;
    }
}
