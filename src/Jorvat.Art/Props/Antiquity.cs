/*
 * Models ruins in code as static props, built once when the class is initialised. The private
 * methods draw into a MeshDraft that each call changes in place, and its ink holds until the next
 * change, so the order of calls decides the colours. The larger props then pair the finished mesh
 * with footprint boxes whose sizes are typed separately, so a new measure in a drawing method
 * usually needs the same change in the property. Heights count from ground level, and bases start
 * below zero so that they sit in the ground.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Navigation;

namespace Jorvat.Art.Props;

/// <summary>What is left of a marble city. Walls and arcades run along z.</summary>
public static class Antiquity
{
    const uint Marble = 0xE0D6C0;
    const uint Sandstone = 0xC8AC84;

    /// <summary>It can be pushed over.</summary>
    public static Prop Column { get; } =
        Plants.Tree("Column", Shaft(new(), 6.5f), null) with
        {
            Radius = 0.9f,
            Remains = new MeshDraft().Ink(Marble).Slab(0, -0.3f, 0, 1.5f, 0.5f, 1.5f).ToMesh(),
        };
    /// <summary>
    /// The boxes cover the steps, 1.5 m high, and the inner hall, 8 m high; the columns have none
    /// of their own.
    /// </summary>
    public static Prop Temple { get; } =
        Prop.InParts(
            "Temple",
            Peristyle(),
            temple => temple.Cut(Vector3.UnitZ, 0),
            Prop.Block(15, 1.5f, 23),
            Prop.Block(7, 8, 13)
        );
    /// <summary>
    /// The beam ends at 14.2 m because the upper bays rise 3.9 m from 9.9 m and carry a cap of 0.4
    /// m.
    /// </summary>
    public static Prop Arcade { get; } =
        Prop.Solid("Arcade", Arches(storeys: 2), [.. LowerStorey, Prop.Beam(2, 13, 14.2f, 12)]);
    public static Prop LowArcade { get; } = Prop.Solid("LowArcade", Arches(storeys: 1), LowerStorey);
    public static Prop[] Walls { get; } =
        Plants.Variants(3, seed => Prop.Solid("Wall", BrokenWall(seed), Prop.Block(1.3f, 3, 8)));
    public static Prop FallenColumn { get; } =
        Prop.Solid("FallenColumn", Drums(), Prop.Block(1.8f, 1.6f, 7)) with
        {
            Leans = true,
        };
    public static Prop Obelisk { get; } =
        Prop.Solid("Obelisk", Needle(), Prop.Block(4.4f, 2.6f, 4.4f), Prop.Block(2, 15, 2));
    public static Prop Urn { get; } =
        Prop.Fragile(
            "Urn",
            new MeshDraft()
                .Ink(0xB86C48)
                .Turned(0, 0, 0, 8, (0.4f, 0), (0.25f, 0.2f), (0.75f, 1.1f), (0.35f, 1.7f), (0.5f, 1.9f))
                .Ink(Pigments.Dark)
                .Post(0, 0.95f, 0, 0.77f, 0.22f),
            0xB86C48
        );

    /// <summary>
    /// Worked out on each read, so it may stand below the two arcades although static initialisers
    /// run in textual order. Piers 1.5 m thick at 5.25 m leave the 9 m opening that the vault
    /// spans, and 9.9 m is the top of the cornice in Arches.
    /// </summary>
    static Footprint[] LowerStorey =>
        [
            Prop.Block(2.4f, 9.9f, 1.5f, z: 5.25f),
            Prop.Block(2.4f, 9.9f, 1.5f, z: -5.25f),
            .. Prop.Vault(9, 4, 9.9f, 2.2f),
        ];

    /// <summary>
    /// The parts hang from the given height: for 6.5 m the shaft narrows up to 5.8 m, flares to 6.2
    /// m and ends in a slab whose top is at 6.5 m.
    /// </summary>
    static MeshDraft Shaft(MeshDraft mesh, float height) =>
        mesh.Ink(Marble)
            .Slab(0, -0.4f, 0, 1.5f, 0.8f, 1.5f)
            .Sleeve(default, Vector3.UnitY, 8, (0.6f, 0.4f), (0.48f, height - 0.7f), (0.75f, height - 0.3f))
            .Slab(0, height - 0.3f, 0, 1.5f, 0.3f, 1.5f);

    static MeshDraft Peristyle()
    {
        var mesh = new MeshDraft()
            .Ink(Sandstone)
            .Slab(0, -3, 0, 15, 3.5f, 23)
            .Slab(0, 0.5f, 0, 14, 0.5f, 22)
            .Slab(0, 1, 0, 13, 0.5f, 21)
            .Slab(0, 1.5f, 0, 7, 6.5f, 13);
        // The doors lie 4 cm in front of the hall's end walls at 6.5 m; in the same plane the two
        // surfaces would flicker.
        mesh.Ink(0x4C4038).Around(Vector3.UnitY, 2, () => mesh.Panel(0, 1.5f, 6.54f, 2.6f, 4.6f));
        mesh.BothSides(() =>
        {
            // Only the first of the six, at z = -9.4, passes the test and becomes a stump 3 m
            // high. The others end at 9 m, where the beams begin.
            mesh.Spaced(6, -9.4f, 9.4f, z => mesh.At(5.4f, 1.5f, z, 0, column => Shaft(column, z < -9 ? 3 : 7.5f)))
                .At(1.8f, 1.5f, 9.4f, 0, column => Shaft(column, 7.5f));
            // It runs from z = -6.3 to 10.1 and so stops short of the stump, which could not carry
            // it.
            mesh.Slab(5.4f, 9, 1.9f, 1.4f, 1.3f, 16.4f);
        });
        // Prism takes its outline in z and y and its depth along x, so the gable needs a quarter
        // turn to face z. The blue field is 4 cm deeper on each face and therefore shows in front
        // of the marble.
        return mesh.Slab(0, 9, 9.4f, 12.4f, 1.3f, 1.5f)
            .At(
                0,
                10.3f,
                9.4f,
                90,
                gable =>
                    gable
                        .Prism([new(-6.8f, 0), new(6.8f, 0), new(0, 3)], -0.9f, 0.9f)
                        .Ink(0x4C7898)
                        .Prism([new(-4.8f, 0.4f), new(4.8f, 0.4f), new(0, 2.4f)], -0.94f, 0.94f)
            );
    }

    static MeshDraft Arches(int storeys)
    {
        var mesh = new MeshDraft();
        mesh.Ink(Sandstone)
            .Arch(9, 4, 9.4f, 2.2f)
            .Spaced(
                2,
                -5.25f,
                5.25f,
                z =>
                    mesh.Ink(Sandstone).Slab(0, -4, z, 2.4f, 13.4f, 1.5f).Ink(Marble).Slab(0, 3.6f, z, 2.8f, 0.4f, 1.8f)
            );
        // Still marble, the last ink that the piers used.
        mesh.Slab(0, 9.4f, 0, 2.9f, 0.5f, 12);
        if (storeys == 1)
            return mesh.Ink(Sandstone)
                .Slab(0, 9.9f, -3.5f, 2, 1.2f, 4)
                .Add(
                    Blobs.Make(4, 1, 0.25f, 0x487036, 0x86A44C),
                    Poses.Sized(new(0, 10.1f, 3), new(1.35f, 0.75f, 2.2f))
                );
        // Each bay is 4 m long, an opening of 2.8 m and two posts of 0.6 m, so three bays at a
        // spacing of 4 m fill the 12 m without gaps.
        mesh.Ink(Sandstone)
            .Spaced(
                3,
                -4,
                4,
                z =>
                    mesh.At(
                        0,
                        9.9f,
                        z,
                        0,
                        bay =>
                            bay.Arch(2.8f, 1.8f, 3.9f, 1.8f)
                                .Slab(0, 0, 1.7f, 1.8f, 3.9f, 0.6f)
                                .Slab(0, 0, -1.7f, 1.8f, 3.9f, 0.6f)
                    )
            );
        return mesh.Ink(Marble).Slab(0, 13.8f, 0, 2.3f, 0.4f, 12);
    }

    static MeshDraft BrokenWall(int seed)
    {
        var mesh = new MeshDraft().Ink(Sandstone).Slab(0, -2, 0, 1.4f, 2.3f, 8.1f);
        // The limit depends on the column alone, so it holds still while the courses rise. If Cell
        // gives 0.5 the limit is 3.7, which makes four courses and a top at 0.3 + 4 * 0.9 = 3.9 m.
        // Odd courses shift by 0.3 m to stagger the joints.
        for (var i = 0; i < 5; i++)
        for (var course = 0; course < 2.2f + 3 * Fractal.Cell(i, 9, seed); course++)
            mesh.Ink(Vector3.Lerp(Pigments.Rgb(0xB49874), Pigments.Rgb(Marble), Fractal.Cell(i, course, seed) * 0.7f))
                .Slab(
                    0,
                    0.3f + course * 0.9f,
                    i * 1.55f - 3.25f + course % 2 * 0.3f,
                    1.15f + 0.15f * Fractal.Cell(course, i, seed),
                    0.9f,
                    1.5f
                );
        return mesh;
    }

    static MeshDraft Drums()
    {
        var mesh = new MeshDraft().Ink(Marble);
        // The squared z turns both outer drums by about 9 degrees and the middle one by -8, so
        // they look tumbled. With a radius of 0.9 m around a height of 0.7 m they sink 0.2 m and
        // reach the footprint's 1.6 m.
        return mesh.Spaced(
            3,
            -2.4f,
            2.4f,
            z => mesh.At(0, 0.7f, z, z * z * 3 - 8, drum => drum.Rod(new(0, 0, -1.05f), new(0, 0, 1.05f), 0.9f, 9))
        );
    }

    static MeshDraft Needle() =>
        new MeshDraft()
            .Ink(Marble)
            .Slab(0, -1, 0, 4.4f, 1.8f, 4.4f, 0.1f)
            .Slab(0, 0.8f, 0, 3.4f, 1.8f, 3.4f, 0.15f)
            .Ink(0xC08C74)
            .Turned(0, 2.6f, 0, 4, (1.6f, 0), (1, 13))
            .Metal(Pigments.Brass)
            .Turned(0, 15.6f, 0, 4, (1, 0), (0, 1.6f));
}
