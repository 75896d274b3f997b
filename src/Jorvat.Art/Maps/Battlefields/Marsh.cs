/*
 * Shapes a shallow marsh around seven islands and two causeways, nearly all of it matching under a
 * half turn. Height layers swampy ground, islands, then roads and bases, and the rest reads its
 * result: Paint chooses mud by height, and Plant sorts reeds from trees by it. Water lies at 0, so
 * a height is also the clearance above water. Furnish places landmarks and huts first and calls
 * Plant last, which builds its own willows with Willow.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Low islands in misty shallows. All can be forded, but only reeds, huts and willows give cover.</summary>
public sealed class Marsh() : MapDesign(8)
{
    /// <summary>
    /// Apart from the middle one, the islands come in pairs with opposite signs; keep both in step
    /// to stay fair to the teams.
    /// </summary>
    static readonly Vector2[] Islands =
    [
        new(0, 0),
        new(-46, 40),
        new(46, -40),
        new(-62, -6),
        new(62, 6),
        new(4, -58),
        new(-4, 58),
    ];

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(-0.62f, 0.42f, 0.62f),
            Sun = 0xFFF0C0,
            SunPower = 2.7f,
            SkyLight = 0xB0CCD0,
            SkyLightPower = 0.95f,
            Zenith = 0x6898A8,
            MidSky = 0xB0CCC4,
            Clouds = 0.55f,
            HazeWarm = 0xE4E4B8,
            HazeCool = 0xA8C4B8,
            HazeStart = 18,
            HazeDensity = 0.0058f,
            HazeFalloff = 0.05f,
            GrassDark = 0x4C6C44,
            GrassLight = 0x688448,
            DryGrass = 0x949054,
            DirtDark = 0x605440,
            DirtLight = 0x786A4C,
            ShallowWater = 0x588884,
            DeepWater = 0x305848,
        };

    public override float WaterLevel => 0;
    public override (Vector2 First, Vector2 Second) Bases => (new(-60, -60), new(60, 60));
    public override (Vector3 From, Vector3 At) View => (new(-44, 13, 26), new(0, 6, 0));
    public override Road[] Roads { get; } =
    [
        new(5, new(-110, -100), new(-60, -60), new(-34, -44), new(-24, -16), new(-10, -10)),
        new(5, new(110, 100), new(60, 60), new(34, 44), new(24, 16), new(10, 10)),
    ];

    public override float Height(Vector2 point)
    {
        var warped = Warp(point, 6, 20);
        // The lower limit keeps the marsh bed at most 0.65 under water, which is what makes it
        // fordable; the upper one keeps chance hummocks below the islands.
        var land = Math.Clamp(-0.25f + 3.4f * Swell(point, 30, 14), -0.65f, 0.9f);
        // Islands level off at 1.7 within 9 of their centres and sink into the marsh over the next
        // 11. The largest value wins, so neighbours merge without piling up.
        land = float.Lerp(land, 1.7f, Islands.Max(island => Table(warped, island, 9, 11)));
        // Roads and bases come after the islands, so a causeway keeps its 1.2 even where it climbs
        // onto one. Roads use the unbent point, to stay under their own line.
        land = float.Lerp(
            land,
            1.2f,
            MathF.Max(
                Roads.Max(road => Along(point, road, 6)),
                MathF.Max(Table(warped, Bases.First, 20, 10), Table(warped, Bases.Second, 20, 10))
            )
        );
        return land
            + 2 * Fractal.Ramp(10, 40, Beyond(point, Reach))
            + Mountains(point, Reach + new Vector2(30), 45, seed: 86);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place) =>
        place.Y < 0.8f ? usual with { Dirt = Fractal.Ramp(0.3f, -0.1f, place.Y) } : usual;

    public override void Furnish(MapSite site)
    {
        // The chapel, windmill and watchtower stand once each, on islands; the last two take
        // opposite islands, so both sides have a landmark.
        site.Put(Stronghold.Chapel, 0, 0, 140, 1, -0.8f);
        site.Put(Village.Windmill, -46, 40, 130);
        site.Put(Timber.Watchtower, 46, -40);
        site.ForBothTeams(() =>
        {
            site.PutAll(
                Timber.StiltHut,
                (-62, -8, 30),
                (-50, -20, 300),
                (-42, 6, 80),
                (2, -58, 10),
                (-10, -38, 200),
                (20, -30, 120),
                (30, -72, 60),
                (-78, 40, 0)
            );
            // The jetties lead from one hut towards another, so they need moving along with the
            // huts.
            site.Row(Timber.Jetty, 4, new(-47, -16), new(-43, 1));
            site.Row(Timber.Jetty, 4, new(-6, -37), new(16, -31));
            site.PutAll(Timber.Boat, (-55, 2, 40), (10, -50, 100), (-18, -52, 10));
            site.PutAll(Timber.Shed, (-70, -2, 60), (38, -46, 0));
            site.PutAll(Clutter.HayBale, (-4, -64, 0), (9, -62, 50), (52, -34, 20));
            site.Row(Defences.StoneWall, 4, new(2, -14), new(13, -5));
            site.PutSized(Rocks.Boulders, (-26, 22, 3), (70, -62, 3.4f), (-84, -24, 3), (-24, -76, 2.8f));
        });
        Plant(site);
    }

    static void Plant(MapSite site)
    {
        // Two variants, each with a full mesh of five tresses and a simple one with none.
        Prop[] willows = Plants.Variants(2, seed => Plants.Tree("Willow", Willow(seed, 5), Willow(seed, 0)));
        // Bank includes ground under water and reaches 6 past the border. Dry ground starts at
        // 0.4, so no spot is both.
        bool IsBank(Vector2 point) => site.IsInField(point, -6) && site.HeightAt(point) < 0.35f;
        bool IsDry(Vector2 point) => site.IsInField(point) && site.HeightAt(point) > 0.4f;

        site.Scatter(willows, 50, (1.1f, 1.7f), IsDry);
        site.Scatter(Plants.Snags, 50, (0.9f, 1.7f), IsBank);
        site.Scatter(
            [.. willows, .. Plants.Poplars],
            300,
            (1.5f, 2.4f),
            point => !site.IsInField(point, -3) && site.IsInField(point, -40)
        );
        site.Scatter(Plants.Bushes, 90, (0.9f, 1.9f), IsDry);
        site.Scatter(Plants.Reeds, 3200, (1, 1.9f), point => IsBank(point) && Swell(point, 11, 3) > 0);
        site.Scatter(Plants.Grass, 2500, (1.2f, 2), IsDry);
    }

    static MeshDraft Willow(int seed, int tresses)
    {
        // Nine seeds are set aside per tree: tree 0 uses 0 to 5 and tree 1 uses 9 to 14. More than
        // eight tresses would run into the next tree's.
        MeshDraft Leaves(int which) => Blobs.Make(seed * 9 + which, 1, 0.15f, 0x4C7444, 0x98AC5C, Coat.Foliage);

        var mesh = Plants
            .Trunk(4)
            .Add(Leaves(0), Poses.Sized(new(0, 4.6f, 0), new(2.6f, tresses > 0 ? 1.4f : 2, 2.6f)));
        for (var i = 0; i < tresses; i++)
        {
            // Spaces the tresses evenly on a circle of radius 2, hung 1 below the crown's centre.
            // With none the loop is skipped, so the division by zero never happens.
            var flat = Outlines.Direction(i * MathF.Tau / tresses) * 2;
            // The result is dropped, so this relies on Add changing the mesh itself.
            mesh.Add(
                Leaves(i + 1),
                Poses.Sized(new(flat.X, 3.6f, flat.Y), new(1.1f, 1.6f + 0.6f * Fractal.Cell(i, 0, seed), 1.1f), i * 40)
            );
        }
        return mesh;
    }
}
