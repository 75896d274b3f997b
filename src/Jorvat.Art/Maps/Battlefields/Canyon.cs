/*
 * Carves a canyon out of a high plateau by measuring how far a point lies from the nearest gorge.
 * Height turns that distance into floor, scree, cliff or rim, and raises the mesa and sinks the
 * river within the floor. Paint repeats the mesa's shape to tell raised floor from cliff, so the
 * two must be changed together. Furnish then sorts props by the finished height: plants and
 * pebbles on the floor, loose boulders on the rim.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Three gorges between sheer walls, joined by side cuts; ramps lead up to a mesa that commands the crossing.</summary>
public sealed class Canyon() : MapDesign(5)
{
    const float Rim = 16;

    static readonly Vector2 Mesa = new(58, 0);
    static readonly Road River = new(4, new(-150, 30), new(-80, 8), new(-40, -8), new(-14, 2), new(-4, 4));
    /// <summary>
    /// The union of these shapes is the open ground. An entry with a single point makes a round
    /// clearing, as at the crossing, both ends and the mesa.
    /// </summary>
    static readonly Road[] Gorges =
    [
        new(22, new(0, -80), new(-12, -44), new(8, -14), new(-8, 14), new(12, 44), new(0, 80)),
        new(17, new(0, -80), new(-50, -68), new(-74, -34), new(-56, 0), new(-74, 36), new(-48, 68), new(0, 80)),
        new(17, new(0, -80), new(48, -70), new(70, -44), new(58, 0), new(72, 42), new(48, 70), new(0, 80)),
        new(23, new(-190, 40), new(-80, 8), new(-40, -8), new(0, 0), new(58, 0)),
        new(46, Vector2.Zero),
        new(48, new Vector2(0, -80)),
        new(48, new Vector2(0, 80)),
        new(36, Mesa),
    ];

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(-0.5f, 0.82f, -0.2f),
            SunPower = 2.2f,
            GroundLight = 0xC8A890,
            SkyLightPower = 1.2f,
            GroundLightPower = 1.5f,
            Clouds = 0.22f,
            Zenith = 0x3070C0,
            HazeWarm = 0xF4CCA4,
            HazeCool = 0xD4C4C4,
            GrassDark = 0x808C50,
            GrassLight = 0x9C9C5C,
            DryGrass = 0xB8845C,
            DirtDark = 0xA88060,
            DirtLight = 0xB8906C,
            RockDark = 0x94604C,
            RockLight = 0xA8745A,
            ShallowWater = 0x58B0A0,
        };

    public override float WaterLevel => -1.2f;
    public override (Vector3 From, Vector3 At) View => (new(-52, 26, -12), new(10, 5, 6));
    public override Road[] Roads { get; } =
    [new(4, new(0, -80), new(-12, -44), new(8, -14), new(-8, 14), new(12, 44), new(0, 80))];

    public override float Height(Vector2 point)
    {
        // Bends the gorge walls and river banks so that they don't run straight. The mesa is
        // measured from the unbent point, as it is in Paint.
        var warped = Warp(point, 1.5f, 20);
        // Distance to the nearest gorge, negative inside one.
        var wall = Gorges.Min(gorge => gorge.DistanceTo(warped));
        // The mesa stands 7 above the floor within 12 of its centre and slopes away over the next
        // 30, which makes the ramps.
        var floor = 0.3f + Swell(point, 40, 3) + 7 * Table(point, Mesa, 12, 30);
        // Comes after the mesa and swell so that the bed ends up at -1.75, 0.55 under water,
        // whatever the floor was.
        floor = float.Lerp(floor, WaterLevel - 0.55f, Along(warped, River, 8));
        var top = Rim + 2 * Swell(point, 50, 6);
        // Buttes start 20 beyond the field and reach full height at 70, so they never alter ground
        // that is played on.
        var buttes = 46 * Fractal.Ramp(0.1f, 0.2f, Swell(point, 150, 12)) * Fractal.Ramp(20, 70, Beyond(point, Reach));
        // Scree at the foot of the walls, too steep to climb, leaves the camera room behind a tank that has backed up to it.
        var scree = floor + MathF.Min(0.72f * MathF.Max(wall, 0), 6.5f);
        return float.Lerp(scree, top, Fractal.Ramp(8.5f, 14, wall)) + buttes;
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place) =>
        usual with
        {
            Dryness = 1.1f - Along(new(place.X, place.Z), River, 18),
            Rock = MathF.Max(usual.Rock, Fractal.Ramp(2, 5, place.Y - 7 * Table(new(place.X, place.Z), Mesa, 12, 30))),
        };

    public override void Furnish(MapSite site)
    {
        site.Put(Badlands.RockArch, -4, -38, 100);
        site.Put(Badlands.Trestle, 5, 38, 110);
        site.Put(Badlands.Headframe, Mesa.X + 4, Mesa.Y, 10);
        site.PutAll(Badlands.Shack, (52, 12, 150), (53, -12, 30), (-20, -90, 50), (20, 90, 230));
        site.PutAll(Badlands.WaterTower, (19, -92, 0), (-19, 92, 0));
        site.PutAll(
            Badlands.OreTub,
            (54, 2, 80),
            (66, 10, 20),
            (46, -4, 100),
            (64, -12, 0),
            (12, 52, 30),
            (-14, -60, 0)
        );
        site.PutAll(Clutter.Crates, (68, -6, 10), (-14, -84, 40), (14, 84, 0));
        site.PutAll(Clutter.Drums, (58, 18, 0), (12, -64, 0), (-12, 64, 0));
        site.PutSized(
            Badlands.Hoodoos,
            (13, 15, 1.2f),
            (-13, -15, 1.1f),
            (-66, -44, 0.9f),
            (-64, 46, 0.9f),
            (1, -6, 0.8f),
            (-15, 15, 0.7f),
            (-38, 30, 1.4f),
            (36, -36, 1.5f)
        );
        // Leaves out the river bed at the low end and the upper walls and rim at the high end, but
        // lets the mesa top through.
        bool IsFloor(Vector2 point) => site.IsInField(point) && site.HeightAt(point) is > -0.8f and < 9;
        site.Tinted(
            new(1.15f, 0.85f, 0.7f),
            () =>
            {
                site.PutSized(
                    Rocks.Boulders,
                    (-34, -68, 2.8f),
                    (-34, 76, 2.8f),
                    (42, -72, 2.8f),
                    (42, 64, 2.8f),
                    (-66, -14, 2.6f),
                    (-58, 18, 2.6f)
                );
                // Heights above 12 occur on the rim and beyond, so these don't block the gorges;
                // the ones that give cover are placed by hand above.
                site.Scatter(Rocks.Boulders, 50, (1.5f, 4), point => site.HeightAt(point) > 12);
                site.Scatter(Rocks.Pebbles, 900, (0.8f, 2.6f), IsFloor);
                site.Scatter(Plants.Bushes, 130, (0.5f, 1.1f), point => site.IsInField(point, -10));
            }
        );
        site.Scatter(
            Badlands.Cacti,
            40,
            (0.9f, 1.4f),
            point => IsFloor(point) && Gorges.Any(gorge => gorge.DistanceTo(point) < -3)
        );
        site.Scatter(Badlands.Cacti, 50, (1, 1.6f), point => !site.IsInField(point));
        site.Scatter(Plants.Snags, 10, (0.8f, 1.2f), IsFloor);
        site.Scatter(Plants.DryGrass, 2200, (1, 2), point => IsFloor(point) && Swell(point, 9, 4) > 0);
    }
}
