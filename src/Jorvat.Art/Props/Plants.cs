/*
 * Grows trees, bushes and tufts from a seed, so the same number gives the same plant, and keeps
 * them as arrays of variants built once. Trees pass through Tree, which chains up to three levels
 * of detail, near, far and outline, and adds the stump, the blocking box and the radius. Crowns
 * are either tiers of triangles or blobs of leaves, and the simplified versions are shaped and lit
 * to match the full ones, so that a switch between levels is hard to see. Clutter and Industry use
 * Tree for their poles too.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>Trees, bushes and grass, each in a few variants.</summary>
public static class Plants
{
    const float FarFrom = 65;

    /// <summary>From here on a tree is a few pixels wide, and only its outline and colour count.</summary>
    const float OutlineFrom = 190;

    /// <summary>
    /// Tree's levels in order: four tiers of eight corners, two tiers of six, then a plain cone.
    /// Only the simplified ones get their light corrected.
    /// </summary>
    public static Prop[] Pines { get; } =
        Variants(3, seed => Tree("Pine", Pine(seed, 4, 8), AsIfTiered(Pine(seed, 2, 6)), AsIfTiered(PineOutline())));
    public static Prop[] Oaks { get; } =
        Variants(
            3,
            seed =>
                Tree("Oak", Oak(seed, 5), Oak(seed, 2), LeafyOutline(seed, new(-0.3f, 4, -0.1f), new(2.9f, 2.1f, 2.5f)))
        );
    public static Prop[] Poplars { get; } =
        Variants(
            2,
            seed => Tree("Poplar", Poplar(seed), null, LeafyOutline(seed, new(0, 4.8f, 0), new(1.6f, 3.8f, 1.6f)))
        );
    public static Prop[] Bushes { get; } = Variants(2, Bush);
    public static Prop[] Grass { get; } = Variants(3, seed => Tuft(seed, 0x66893F, 0.46f, null));
    /// <summary>
    /// Seeds 4 to 6 continue after those of the grass, so flowers don't repeat its tufts.
    /// </summary>
    public static Prop[] Flowers { get; } =
    [Tuft(4, 0x6F9444, 0.5f, 0xF6F0DC), Tuft(5, 0x6F9444, 0.5f, 0xE85A44), Tuft(6, 0x6F9444, 0.5f, 0xF2CF4A)];
    public static Prop[] Wheat { get; } = Variants(2, seed => Tuft(seed, 0xDDBB62, 0.95f, null));
    public static Prop[] Reeds { get; } = Variants(2, seed => Tuft(seed, 0x8A9A52, 1.5f, Pigments.DarkWood));

    public static Prop[] DryGrass { get; } = Variants(2, seed => Tuft(seed, 0xB8A060, 0.55f, null));
    public static Prop[] Snags { get; } = Variants(2, seed => Tree("Snag", Snag(seed), null));

    /// <summary>Makes a tree of any shape: it falls when hit and leaves a stump.</summary>
    public static Prop Tree(string name, MeshDraft near, MeshDraft? far, MeshDraft? outline = null)
    {
        // The pale cap starts at the trunk's own radius and height, 0.2 at 0.5, and so looks like
        // the broken wood.
        var stump = Trunk(0.5f).Ink(0xD8B98A).Lathe(default, Vector3.UnitY, 5, (0.2f, 0.5f), (0.05f, 0.7f));
        var mesh = near.ShadeToppling(1.8f).Sway(0.08f, 1).ToMesh(far?.ShadeToppling(1.8f), FarFrom);
        // The outline hangs on the last level there is, so it works with or without a far mesh.
        // Without an outline that level simply gets no simpler one.
        var simplest = mesh.Simplest;
        simplest.Simpler = outline?.ShadeToppling(1.8f).ToMesh();
        simplest.SimplerFrom = OutlineFrom;
        return new(name, mesh, PropRole.Topples)
        {
            Blocks = [new(new(0, 2.6f, 0), new(0.8f, 4.8f, 0.8f))],
            Remains = stump.ToMesh(hiddenFrom: 90),
            Radius = 1.6f,
        };
    }

    /// <summary>
    /// Seeds run from 1 to count, and a count of 0 gives an empty array.
    /// </summary>
    public static Prop[] Variants(int count, Func<int, Prop> make) => [.. Enumerable.Range(1, count).Select(make)];

    /// <summary>
    /// The foot lies 0.6 underground to cover slopes. The height must be above 0.4, where the
    /// profile's middle ring sits, or the trunk would fold back on itself.
    /// </summary>
    public static MeshDraft Trunk(float height) =>
        new MeshDraft().Ink(0x7A604A).Sleeve(default, Vector3.UnitY, 5, (0.4f, -0.6f), (0.24f, 0.4f), (0.2f, height));

    static MeshDraft Pine(int seed, int tiers, int corners)
    {
        var mesh = Trunk(1.8f);
        for (var tier = 0; tier < tiers; tier++)
        {
            var rise = tier / (float)tiers;
            var foot = 1.2f + rise * 5;
            // The top comes out at 7.5 for any number of tiers: with four, 4.95 + 1.3 + 1.25; with
            // two, 3.7 + 1.3 + 2.5. The outline ends there too, so a pine keeps its height between
            // levels.
            var tip = new Vector3(0, foot + 1.3f + 5f / tiers, 0);
            Vector3 Hem(int i)
            {
                // Wrapping makes the corner after the last one equal to the first, random part
                // included, which closes the ring.
                i %= corners;
                var reach =
                    (2.1f - 1.6f * rise) * (i % 2 == 0 ? 1.08f : 0.8f) * (0.9f + 0.2f * Fractal.Cell(i, tier, seed));
                // Each tier is turned by half a corner against the one below, so the long tips
                // don't stand in line.
                var flat = Outlines.Direction((i + tier * 0.5f) * MathF.Tau / corners) * reach;
                return new(flat.X, foot + (i % 2 == 0 ? -0.15f : 0.18f), flat.Y);
            }

            for (var i = 0; i < corners; i++)
            {
                var light = 0.2f + 0.55f * rise + 0.14f * Fractal.Cell(i, tier, seed + 9);
                mesh.Ink(Vector3.Lerp(Pigments.Rgb(0x2F5A46), Pigments.Rgb(0x7DA653), light), Coat.Foliage)
                    .Triangle(tip, Hem(i + 1), Hem(i));
                // The underside takes its corners in the opposite order to the top, because it
                // faces down, and its raised middle makes the tier hollow.
                mesh.Ink(0x416E4B, Coat.Foliage).Triangle(new(0, foot + 0.4f, 0), Hem(i), Hem(i + 1));
            }
        }
        return mesh;
    }

    static MeshDraft Stem(float height) =>
        new MeshDraft().Ink(0x7A604A).Sleeve(default, Vector3.UnitY, 3, (0.4f, -0.6f), (0.25f, height));

    static MeshDraft PineOutline() =>
        Stem(1.2f).Ink(0x4B764B, Coat.Foliage).Sleeve(default, Vector3.UnitY, 5, (2, 1.1f), (0, 7.5f));

    /// <summary>Gives the steep sides of a simplified pine the slopes of the full one's tiers, and so their light and snow.</summary>
    static MeshDraft AsIfTiered(MeshDraft pine) =>
        pine.Change(vertex =>
        {
            // Trunks and undersides keep their own normals.
            if (vertex.Coat != Coat.Foliage || vertex.Normal.Y <= 0)
                return vertex;
            // Goes from 0.54 at height 1 to 0.22 at the tip, 7.5. The sideways part is then scaled
            // so that the normal keeps a length of 1; it needs some sideways lean to start from,
            // which the sides of a cone have.
            var upward = float.Lerp(0.54f, 0.22f, (vertex.Position.Y - 1) / 6.5f);
            var outward = Vector3.Normalize(vertex.Normal with { Y = 0 }) * MathF.Sqrt(1 - upward * upward);
            return vertex with { Normal = outward with { Y = upward } };
        });

    // Only its corners reach the size it is given, so it is made larger to look as full as the crown it stands for.
    static MeshDraft LeafyOutline(int seed, Vector3 crown, Vector3 size) =>
        Stem(crown.Y).Add(Leaves(seed, detail: 0), Poses.Sized(crown, size * new Vector3(1.15f, 1.05f, 1.15f)));

    static MeshDraft Leaves(int seed, int detail = 1) =>
        Blobs.Make(seed, detail, 0.17f, 0x487036, 0x86A44C, Coat.Foliage);

    static MeshDraft Oak(int seed, int clumps)
    {
        (Vector3 Place, float Size)[] crown =
        [
            (new(0.1f, 4.3f, 0), 1.9f),
            (new(-1.2f, 3.4f, -0.4f), 1.5f),
            (new(1.3f, 3.3f, 0.5f), 1.3f),
            (new(0, 3.2f, 1.3f), 1.1f),
            (new(0.4f, 3.5f, -1.4f), 1.2f),
        ];
        var mesh = Trunk(3.2f);
        // The far oak takes just the first clumps, so the two largest must stay at the head of the
        // list. Near and far use the same seed for a clump, and steps of 9 keep the five clumps of
        // one tree apart from those of the next.
        foreach (var (i, (place, size)) in crown.Take(clumps).Index())
            mesh.Add(Leaves(seed * 9 + i), Poses.Sized(place, new(size, size * 0.82f, size)));
        return mesh;
    }

    static MeshDraft Poplar(int seed) =>
        Trunk(2)
            .Add(Leaves(seed + 40), Poses.Sized(new(0, 4, 0), new(1.25f, 2.8f, 1.25f)))
            .Add(Leaves(seed + 50), Poses.Sized(new(0.1f, 6.4f, 0), new(0.8f, 2, 0.8f)));

    static MeshDraft Snag(int seed)
    {
        var mesh = new MeshDraft()
            .Ink(0x6E6258)
            .Sleeve(default, Vector3.UnitY, 5, (0.45f, -0.6f), (0.24f, 1), (0.04f, 6));
        for (var i = 0; i < 5; i++)
        {
            // A step of 2.4 radians, about 137 degrees, turns each bough well away from the one
            // before.
            var way = Outlines.Direction(i * 2.4f + seed);
            var bough = new Vector3(way.X, 0.5f + Fractal.Cell(i, 0, seed), way.Y);
            mesh.Sleeve(new(0, 2 + i * 0.6f, 0), bough, 3, (0.14f, 0), (0.02f, 2.6f - i * 0.3f));
        }
        return mesh;
    }

    static Prop Bush(int seed)
    {
        var mesh = new MeshDraft()
            .Add(Leaves(seed + 60), Poses.Sized(new(0, 0.4f, 0), new(1, 0.8f, 1)))
            .Add(Leaves(seed + 70), Poses.Sized(new(0.9f, 0.25f, 0.3f), new(0.65f, 0.55f, 0.65f)));
        return new("Bush", mesh.Shade(0.8f).Sway(0.05f).ToMesh(hiddenFrom: 150)) { Leans = true };
    }

    static Prop Tuft(int seed, uint ink, float height, uint? blossom)
    {
        var mesh = new MeshDraft();
        for (var i = 0; i < 8; i++)
        {
            // Eight steps of 0.8 come to 6.4, just over a full turn, so the blades go once round.
            var way = Outlines.Direction(i * 0.8f + Fractal.Cell(i, 0, seed));
            var outward = new Vector3(way.X, 0, way.Y);
            var foot = outward * (0.1f + 0.4f * Fractal.Cell(i, 1, seed)) - Vector3.UnitY * 0.04f;
            // Blades reach between 0.55 and 1 of the height, if the roll is between 0 and 1, and
            // lean outwards by 0.16.
            var tip = foot + outward * 0.16f + Vector3.UnitY * height * (0.55f + 0.45f * Fractal.Cell(i, 2, seed));
            var half = new Vector3(-way.Y, 0, way.X) * 0.075f;
            // Drawn twice with opposite corner order, so that the blade is seen from both sides.
            mesh.Ink(ink, Coat.Foliage).Triangle(foot - half, foot + half, tip).Triangle(foot + half, foot - half, tip);
            // Blades 0, 3 and 6 carry a blossom.
            if (blossom is { } petals && i % 3 == 0)
                mesh.Ink(petals, Coat.Foliage).Sleeve(tip, Vector3.UnitY, 4, (0, -0.08f), (0.08f, 0), (0, 0.04f));
        }
        // Lit like the ground it grows from, and darker at the root.
        mesh.Change(v => v with { Normal = Vector3.UnitY, Colour = v.Colour * (v.Position.Y < 0 ? 0.72f : 1) });
        // Taller tufts stay visible for longer: grass of 0.46 goes at about 42, reeds of 1.5 at
        // 57.
        return new("Tuft", mesh.Sway(0.07f).ToMesh(hiddenFrom: 36 + 14 * height), PropRole.Detail)
        {
            Leans = true,
            Radius = 0,
        };
    }
}
