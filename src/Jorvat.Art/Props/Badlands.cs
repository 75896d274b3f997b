/*
 * Makes desert rocks and mining structures as static props, whose initialisers run once and in
 * textual order. The rocks are rings of points joined in pairs and coloured from the shared
 * Strata; the structures are put together from lattices, slabs and pipes. The tallest are also cut
 * into parts along z, at places chosen to suit their piers or legs. Footprints are given beside
 * the meshes and do not follow them when a shape changes.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Red rock, and what miners left among it.</summary>
public static class Badlands
{
    const uint Weathered = 0x8C6E52;

    /// <summary>
    /// Has to stay above the props: Hoodoos and RockArch read it while the class is being
    /// initialised, and further down it would still be null then.
    /// </summary>
    static readonly uint[] Strata = [0xA06850, 0xB07C5C, 0x98644C, 0xA8745A];

    /// <summary>
    /// The height appears twice, for the mesh and for the drum around it, and must be the same in
    /// both.
    /// </summary>
    public static Prop[] Hoodoos { get; } =
        Plants.Variants(3, seed => Prop.Solid("Hoodoo", Pillar(seed, 7 + seed * 2), Prop.Drum(2.3f, 7 + seed * 2)));

    /// <summary>Passed along x.</summary>
    public static Prop RockArch { get; } =
        Prop.InParts(
            "RockArch",
            Span(),
            arch => arch.Cut(Vector3.UnitZ, -7, 7),
            Prop.Block(5, 10, 5, z: 12),
            Prop.Block(5, 10, 5, z: -12),
            Prop.Beam(3.6f, 9.8f, 13.4f, 22)
        );

    /// <summary>Forty metres along z, with its deck 16 m up.</summary>
    public static Prop Trestle { get; } =
        Prop.InParts(
            "Trestle",
            Bridge(),
            bridge => bridge.Cut(Vector3.UnitZ, -12, 0, 12),
            Prop.Block(4, 15, 4, z: 8),
            Prop.Block(4, 15, 4, z: -8),
            Prop.Beam(4, 15.4f, 16, 46)
        );
    public static Prop Headframe { get; } = Prop.Solid("Headframe", Winder(), Prop.Block(6, 4, 6));
    public static Prop WaterTower { get; } = Prop.Solid("WaterTower", Butt(), Prop.Block(3.6f, 9, 3.6f));
    public static Prop Shack { get; } = Village.House("Shack", new(6, 3.4f, 8), 0xA88864, Pigments.Rust, 0x5C8C84);
    public static Prop OreTub { get; } = Prop.Fragile("OreTub", Tub(), Pigments.Rust);
    public static Prop[] Cacti { get; } =
        Plants.Variants(2, seed => Plants.Tree("Cactus", Cactus(seed), null) with { Radius = 0.9f });

    /// <summary>
    /// Eight rings bound seven bands, so girths needs one entry more than there are bands. The
    /// rings run from 1 m below the ground up to the height: at 9 m they lie 10 / 7 = 1.43 m apart.
    /// </summary>
    static MeshDraft Pillar(int seed, float height)
    {
        float[] girths = [3, 2.3f, 2.6f, 1.9f, 2.2f, 1.5f, 2.7f, 2.1f];
        // Halving the level as an integer gives two neighbouring rings the same noise, so bulges
        // carry on from one to the next. An inner ring is made twice, for the band below and the
        // one above, and the bands meet because the result depends only on the level, the seed and
        // the height.
        Vector3[] Ring(int level) =>
            [
                .. Outlines
                    .Round(7)
                    .Select(
                        (way, i) =>
                            new Vector3(way.X, 0, way.Y)
                                * girths[level]
                                * (0.85f + 0.3f * Fractal.Cell(i, level / 2, seed))
                            + Vector3.UnitY * (level * (height + 1) / 7 - 1)
                    ),
            ];

        var mesh = new MeshDraft();
        for (var level = 0; level < 7; level++)
            mesh.Ink(Strata[(level + seed) % Strata.Length]).Loft([Ring(level), Ring(level + 1)]);
        return mesh;
    }

    static MeshDraft Span()
    {
        Vector3[] Ring(int step)
        {
            // The sweep goes slightly past the half circle, from -0.9 to 180.9 degrees, which
            // sends both feet underground. The cube root, which also takes negative numbers,
            // magnifies this: a sine of -0.0157 becomes -0.25, or 3 m down. It also makes the legs
            // steep and the top flat, at 12 m. The term with 1.5 raises one side and lowers the
            // other, and the rock thins from a base radius of 2.8 m at the feet to 1.3 m at the
            // crown.
            var way = Outlines.Direction((step * 1.01f / 12 - 0.005f) * MathF.PI);
            var outward = new Vector3(0, way.Y, way.X);
            return
            [
                .. Outlines
                    .Round(6)
                    .Select(
                        (p, i) =>
                            new Vector3(0, 12 * MathF.Cbrt(way.Y) + 1.5f * way.X, 12 * way.X)
                            + (outward * p.X + Vector3.UnitX * p.Y)
                                * (2.8f - 1.5f * way.Y + 1.6f * Fractal.Cell(i, step, 1))
                    ),
            ];
        }

        var mesh = new MeshDraft();
        for (var step = 0; step < 12; step++)
            mesh.Loft([Ring(step), Ring(step + 1)]);
        // Colours by height in layers of 2 m instead of by step, so the strata run level through
        // both legs. At 9 m the index is 4 % 4 = 0; Abs keeps it from going negative below the
        // ground.
        return mesh.Change(v =>
            v with
            {
                Colour = Pigments.Rgb(Strata[(int)MathF.Abs(v.Position.Y / 2) % Strata.Length]),
            }
        );
    }

    static MeshDraft Bridge()
    {
        var mesh = new MeshDraft().Ink(Weathered).Slab(0, 15.4f, 0, 4, 0.6f, 46);
        // The piers stand at the same z as the footprint blocks, and the cuts at -12, 0 and 12
        // leave one pier whole in each of the two middle parts.
        mesh.Spaced(2, -8, 8, z => mesh.At(0, 0, z, 0, pier => pier.Lattice(2.2f, 1.5f, 15.5f, 4, 0.28f)));
        // Each brace reaches 3 m to either side and the spacing is 6 m, so neighbours share their
        // feet and form a zigzag under the rail.
        return mesh.Ink(Pigments.Rust)
            .BothSides(() =>
                mesh.Slab(1.9f, 18.4f, 0, 0.3f, 0.3f, 36)
                    .Spaced(
                        7,
                        -18,
                        18,
                        z => mesh.Pipe(0.16f, 3, new(1.9f, 16, z - 3), new(1.9f, 18.5f, z), new(1.9f, 16, z + 3))
                    )
            );
    }

    static MeshDraft Winder()
    {
        var mesh = new MeshDraft()
            .Walls(new(6, 3.4f, 6), Weathered)
            .Metal(Pigments.Rust)
            .Lattice(2.8f, 1.2f, 15, 4, 0.25f)
            .Slab(0, 15, 0, 3.6f, 0.3f, 3.6f);
        return mesh.Metal(Pigments.Dark).BothSides(() => mesh.Rod(new(0.5f, 16.8f, 0), new(0.75f, 16.8f, 0), 1.7f, 12));
    }

    /// <summary>
    /// The tank fills 6.5 to 10.1 m, from the top of the lattice to the foot of the roof. The hoops
    /// are 5 cm wider than the tank so that they show.
    /// </summary>
    static MeshDraft Butt() =>
        new MeshDraft()
            .Ink(Weathered)
            .Lattice(2, 1.5f, 6.5f, 2, 0.2f)
            .Ink(0xA88864)
            .Post(0, 6.5f, 0, 2.5f, 3.6f, 10)
            .Metal(Pigments.Dark)
            .Post(0, 7.2f, 0, 2.55f, 0.16f, 10)
            .Post(0, 9.2f, 0, 2.55f, 0.16f, 10)
            .Ink(Pigments.Rust)
            .Turned(0, 10.1f, 0, 10, (2.9f, 0), (0, 1.5f));

    static MeshDraft Tub()
    {
        var mesh = new MeshDraft()
            .Metal(Pigments.Rust)
            .Stack(Outlines.Square, 0, new(0.4f, 0.55f, 0.9f, -0.9f), new(1.4f, 0.8f, 1.2f, -1.2f));
        // The heap is flattened and centred just under the rim at 1.4 m, so that only its top
        // shows.
        mesh.Add(Blobs.Make(1, 1, 0.3f, 0x8C7040, 0xE8C050), Poses.Sized(new(0, 1.35f, 0), new(0.7f, 0.4f, 1)));
        return mesh.Metal(Pigments.Dark)
            .Spaced(2, -0.6f, 0.6f, z => mesh.Rod(new(-0.7f, 0.3f, z), new(0.7f, 0.3f, z), 0.3f, 6));
    }

    /// <summary>
    /// Both arms start on the trunk's axis, which hides their open ends. The seed raises the trunk
    /// and the root of the second arm, while that arm's tip stays at 3.6 m.
    /// </summary>
    static MeshDraft Cactus(int seed) =>
        new MeshDraft()
            .Ink(0x5C8C54)
            .Turned(0, -0.3f, 0, 6, (0.36f, 0), (0.42f, 3.4f + seed * 0.5f), (0.15f, 3.8f + seed * 0.5f))
            .Pipe(0.26f, 5, new(0, 1.4f, 0), new(1, 1.7f, 0), new(1.05f, 3.1f, 0))
            .Pipe(0.24f, 5, new(0, 1.6f + seed * 0.3f, 0), new(-0.9f, 2 + seed * 0.3f, 0), new(-0.95f, 3.6f, 0));
}
