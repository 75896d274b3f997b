/*
 * Models breakable roadside props as mesh drafts and turns them into props once, when the class is
 * initialised. Private builders assemble the shapes from boxes, rods and turned profiles, and the
 * properties hand those drafts to Prop.Fragile with a colour. The pole takes another path, through
 * Plants.Tree, so it topples when hit and leaves a stump.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Things to crash through. Long ones run along z.</summary>
public static class Clutter
{
    public static Prop Fence { get; } = Prop.Fragile("Fence", Rails(), Pigments.Wood);
    public static Prop Crates { get; } = Prop.Fragile("Crates", CrateHeap(), 0xB98A55);
    public static Prop Drums { get; } = Prop.Fragile("Drums", DrumGroup(), Pigments.Rust);
    public static Prop HayBale { get; } = Prop.Fragile("HayBale", Bale(), 0xD9B85C);
    public static Prop Cart { get; } = Prop.Fragile("Cart", HayCart(), Pigments.Wood);
    /// <summary>
    /// The radius replaces the 1.6 that Tree sets for a crown, and null means that there is no
    /// simpler mesh for the distance.
    /// </summary>
    public static Prop Pole { get; } = Plants.Tree("Pole", WirePole(), null) with { Radius = 0.6f };

    static MeshDraft Rails()
    {
        var mesh = new MeshDraft().Ink(0x8A6A48);
        // Posts 2 apart on a piece 4 long keep their spacing across a joint: the next fence's
        // first post stands at -1.5 + 4 = 2.5, which is 2 beyond this one's last.
        foreach (var z in (float[])[-1.5f, 0.5f])
            mesh.Box(new(0, 0.5f, z), new(0.16f, 1.5f, 0.16f));
        mesh.Ink(0xB8976A).Rod(new(0.1f, 0.98f, -2), new(0.1f, 1.02f, 2), 0.09f);
        return mesh.Rod(new(0.1f, 0.52f, -2), new(0.1f, 0.46f, 2), 0.09f);
    }

    static MeshDraft CrateHeap()
    {
        var mesh = new MeshDraft();
        (Vector3 Place, float Size, float Yaw)[] crates =
        [
            (new(-0.6f, 0.6f, 0), 1.2f, 6),
            (new(0.7f, 0.5f, 0.2f), 1, -17),
            (new(-0.2f, 1.65f, 0.1f), 0.9f, 29),
        ];
        // Each crate is drawn as a unit box that its pose scales and turns. The third rests on the
        // first: its underside is at 1.65 - 0.45 = 1.2, the height of the largest crate.
        foreach (var (place, size, yaw) in crates)
            mesh.Within(
                Poses.Sized(place, new(size), yaw),
                () =>
                {
                    mesh.Ink(0xB98A55).Box(default, Vector3.One, 0.04f);
                    // The straps are slightly larger than the unit box so that they show, and
                    // differ from each other, 1.04 against 1.03, so that their faces don't
                    // coincide where they cross.
                    mesh.Ink(0x8F6A43).Box(default, new(1.04f, 0.16f, 1.04f)).Box(default, new(0.16f, 1.03f, 1.03f));
                }
            );
        return mesh;
    }

    static MeshDraft DrumGroup()
    {
        var mesh = new MeshDraft();
        foreach (
            var (foot, ink) in ((Vector3, uint)[])
                [
                    (new(-0.5f, 0, 0), Pigments.Red),
                    (new(0.45f, 0, 0.3f), 0x4F7F9E),
                    (new(0.15f, 0, -0.62f), Pigments.Red),
                ]
        )
        {
            mesh.Metal(ink).Lathe(foot, Vector3.UnitY, 9, (0.42f, 0), (0.42f, 1.15f), (0.36f, 1.2f));
            // The painted band lies 0.01 outside the drum's radius of 0.42; at the same radius the
            // two surfaces would fight for the same pixels.
            mesh.Ink(Pigments.Cream).Sleeve(foot, Vector3.UnitY, 9, (0.43f, 0.5f), (0.43f, 0.72f));
        }
        return mesh;
    }

    static MeshDraft Bale()
    {
        var axle = new Vector3(0, 0.8f, -0.7f);
        var mesh = new MeshDraft()
            .Ink(0xD9B85C)
            .Lathe(axle, Vector3.UnitZ, 10, (0.7f, 0), (0.88f, 0.12f), (0.88f, 1.28f), (0.7f, 1.4f));
        // The core is 1.46 long against the bale's 1.4, so 0.03 of it shows at both ends.
        return mesh.Ink(0xB8923F)
            .Lathe(axle, Vector3.UnitZ, 8, (0.38f, -0.03f), (0.38f, 1.43f))
            .Sleeve(axle, Vector3.UnitZ, 10, (0.9f, 0.64f), (0.9f, 0.76f));
    }

    static MeshDraft HayCart()
    {
        var mesh = new MeshDraft()
            .Ink(Pigments.Wood)
            .Stack(Outlines.Square, 0, new(0.7f, 0.7f, 1.2f, -1.2f), new(1.3f, 0.9f, 1.35f, -1.35f));
        mesh.Add(Blobs.Make(7, 1, 0.12f, 0xB8923F, 0xE2C468), Poses.Sized(new(0, 1.35f, 0), new(0.85f, 0.6f, 1.3f)));
        return mesh.BothSides(() =>
            mesh.Ink(Pigments.DarkWood)
                .Rod(new(0.85f, 0.62f, -0.3f), new(0.98f, 0.62f, -0.3f), 0.62f, 10)
                .Rod(new(0.5f, 0.8f, 1), new(0.4f, 0.05f, 2.6f), 0.06f)
        );
    }

    /// <summary>Tall enough for the camera to pass under its crossbar.</summary>
    static MeshDraft WirePole()
    {
        var mesh = new MeshDraft()
            .Ink(Pigments.DarkWood)
            .Lathe(default, Vector3.UnitY, 5, (0.2f, -0.5f), (0.11f, 8.8f));
        mesh.Box(new(0, 8.1f, 0), new(1.8f, 0.14f, 0.14f));
        return mesh.BothSides(() => mesh.Ink(Pigments.Cream).Box(new(0.75f, 8.28f, 0), new(0.12f, 0.22f, 0.12f)));
    }
}
