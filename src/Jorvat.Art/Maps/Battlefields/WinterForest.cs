/*
 * Makes a frozen lake between two bases that face each other along X, with woods to either side.
 * The ice is ground, not water: Height levels it, Paint colours it through Dirt, and Shore tells
 * both where it lies. Plant uses Shore too, to keep trees off the ice and to line it with dry
 * grass. Furnish places the camp, the hamlet and the cover by hand before Plant fills in the woods
 * around them.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>The short way lies over a frozen lake, in full view; the long ways wind through thick woods.</summary>
public sealed class WinterForest() : MapDesign(3)
{
    static readonly Vector2 Camp = new(4, -62);
    static readonly Vector2 Hamlet = new(-6, 64);
    /// <summary>
    /// A short, very wide Road serves as the lake's shape, for its distance function alone. It is
    /// not in Roads, so it is never painted as a way.
    /// </summary>
    static readonly Road Lake = new(46, new(-20, -5), new(20, 5));

    // Dirt stands for ice here, and dry grass for trodden snow.
    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(0.15f, 0.55f, -0.8f),
            Sun = 0xFFDCC0,
            SunPower = 2.1f,
            SkyLight = 0xA0B8F0,
            SkyLightPower = 0.78f,
            GroundLight = 0xC0CCE4,
            Zenith = 0x5888C8,
            MidSky = 0xB0CCE8,
            HazeWarm = 0xF4DCD4,
            HazeCool = 0xC8D8EC,
            HazeDensity = 0.003f,
            Clouds = 0.45f,
            GrassDark = 0xD0DCEC,
            GrassLight = 0xE0E8F2,
            DryGrass = 0x98989C,
            DirtDark = 0x8CB4D0,
            DirtLight = 0x94BCD6,
            RockDark = 0x68707C,
            RockLight = 0x808894,
            Snow = 0.85f,
        };

    public override (Vector2 First, Vector2 Second) Bases => (new(-78, 0), new(78, 0));
    public override (Vector3 From, Vector3 At) View => (new(-30, 16, -30), new(6, 5, 24));
    public override Road[] Roads { get; } =
    [
        new(6, new(-78, 0), new(-62, -44), new(-20, -54), new(24, -50), new(64, -46), new(78, 0)),
        new(6, new(-78, 0), new(-64, 46), new(-24, 52), new(20, 56), new(62, 44), new(78, 0)),
        new(7, new(-150, 14), new(-78, 0), new(-44, -8)),
        new(7, new(150, -14), new(78, 0), new(44, 8)),
    ];

    public override float Height(Vector2 point)
    {
        // Abs folds the map onto one quarter, so a single distance serves both bases: (-78, 0)
        // becomes (78, 0). The swell is zero within 14 of them.
        var land =
            2.6f + 5 * Swell(point, 55, 8) * Fractal.Ramp(14, 40, Vector2.Distance(Vector2.Abs(point), Bases.Second));
        land += 5 * (Mound(point, new(40, -76), 30) + Mound(point, new(-44, 78), 30));
        // Scales everything so far down to exactly 0 on the ice and gives it back over 18 from the
        // shore, so the banks slope gently.
        land *= Fractal.Ramp(0, 18, Shore(point));
        // The island must be added after that scaling, which would otherwise flatten it. It stands
        // 2.4 high and runs out at 12 from the centre.
        return land + 2.4f * Table(point, default, 4, 8) + Mountains(point, Reach, 190, seed: 42);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        // The second ramp keeps the ice off the island: none within 9 of the centre, all of it
        // from 13 on.
        var ice =
            Fractal.Ramp(2, -2, Shore(point)) * Fractal.Ramp(9, 13, point.Length()) * (0.8f + Swell(point, 11, 5));
        // Dirt now means ice, so the usual dirt of roads and worn spots has to move to Dryness. A
        // road with Dirt 1 gets Dryness 0.75 on land and 0 under full ice.
        return usual with { Dirt = ice, Dryness = usual.Dirt * 0.75f * (1 - ice), Rock = usual.Rock * 0.7f };
    }

    public override void Furnish(MapSite site)
    {
        site.Put(Timber.Watchtower, 0, 0, 20, 1.2f);
        site.PutSized(
            Rocks.Boulders,
            (5, 6, 2.8f),
            (-6, -5, 3),
            (-26, 24, 3.6f),
            (28, -24, 3.6f),
            (-50, -24, 3),
            (50, 24, 3)
        );
        // Only the sawmill and the clearing in Plant follow Camp; the log piles and planks have
        // fixed places and must be moved by hand.
        site.Put(Timber.Sawmill, Camp.X, Camp.Y - 4, 90);
        site.PutAll(
            Timber.LogPile,
            (-16, -63, 80),
            (24, -61, 100),
            (-8, -43, 20),
            (12, -41, 160),
            (-40, -40, 30),
            (40, 40, 30)
        );
        site.PutAll(Timber.Planks, (-6, -58, 80), (14, -57, 95), (2, -44, 70), (-22, -46, 10));
        site.PutAll(
            Timber.Cabin,
            (-20, 64, 170),
            (-3, 68, 185),
            (14, 67, 200),
            (-8, 43, 10),
            (12, 44, 340),
            (-62, 16, 120),
            (62, -16, 300)
        );
        site.Row(Clutter.Fence, 4, new(-28, 60), new(-27, 74), new(22, 77));
        site.ForBothTeams(() =>
        {
            site.PutAll(Timber.Shed, (-24, -10, 30), (-14, 13, 200));
            site.PutAll(Timber.Boat, (-34, 8, 50));
            site.PutAll(Clutter.Crates, (-27, -14, 0), (-58, 10, 20));
            site.Row(Clutter.Pole, 16, new(-98, 12), new(-50, 9));
        });
        Plant(site);
    }

    /// <summary>
    /// Negative on the ice and positive on land. Warping the point makes the shoreline uneven, and
    /// since Height, Paint and Plant all ask here, they agree on it.
    /// </summary>
    static float Shore(Vector2 point) => Lake.DistanceTo(Warp(point, 4));

    static void Plant(MapSite site)
    {
        // The two circles keep the camp and the hamlet free of trees, stumps and scattered
        // boulders.
        bool IsWood(Vector2 point) =>
            site.IsInField(point)
            && Shore(point) > 6
            && Vector2.Distance(point, Camp) > 22
            && Vector2.Distance(point, Hamlet) > 20;

        site.Tint = new(0.8f, 0.9f, 1.1f);
        site.Scatter(Timber.OldPines, 50, (2.1f, 2.8f), IsWood);
        site.Scatter(Plants.Pines, 140, (1, 1.8f), IsWood);
        site.Scatter(Plants.Snags, 24, (1, 1.4f), IsWood);
        site.Scatter(
            Plants.Pines,
            420,
            (1.6f, 2.8f),
            point => !site.IsInField(point, -2) && site.IsInField(point, -45)
        );
        // Ends the cold tint, so that it colours the trees but not the boulders and the grass.
        site.Tint = Vector3.One;
        site.Scatter(Rocks.Boulders, 24, (1.2f, 3), IsWood);
        // A broken fringe between 1 and 7 from the ice, which meets the woods that begin at 6.
        site.Scatter(Plants.DryGrass, 700, (1, 1.8f), point => Shore(point) is > 1 and < 7 && Swell(point, 9, 2) > 0);
    }
}
