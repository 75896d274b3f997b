/*
 * Sets a walled town on flat ground amid dunes, with a pool to the west. Town and Oasis anchor
 * everything: Height flattens the dunes round the first and sinks the second, Paint greens the
 * pool's surroundings, and Furnish places walls and plants by the same two values. Town walls are
 * written for one side and repeated by ForBothTeams with a half turn, while BuildQuarters fills
 * all the quarters in a single call.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Close fighting in the alleys of a walled town; round it, a palm oasis to the west and dunes to the east.</summary>
public sealed class DesertTown() : MapDesign(2)
{
    /// <summary>
    /// Half the town's size, measured from the origin. The wall corners in Furnish repeat 57 and 54
    /// as plain numbers, so they must follow any change here.
    /// </summary>
    static readonly Vector2 Town = new(57, 54);
    static readonly Vector2 Oasis = new(-84, 6);

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(-0.76f, 0.6f, -0.22f),
            SunPower = 2.4f,
            Clouds = 0.1f,
            Zenith = 0x3C88C8,
            GroundLight = 0xD8B080,
            HazeWarm = 0xF4DCB0,
            HazeCool = 0xDCD0BC,
            GrassDark = 0x688448,
            GrassLight = 0x8C9C54,
            DryGrass = 0xD4A06C,
            DirtDark = 0xB08C64,
            DirtLight = 0xBC9870,
            RockDark = 0xB8845C,
            RockLight = 0xCC9C70,
            Paving = 0xA08870,
            ShallowWater = 0x50C0B8,
        };

    public override float WaterLevel => -1.4f;
    public override (Vector2 First, Vector2 Second) Bases => (new(-12, -84), new(12, 84));
    public override (Vector3 From, Vector3 At) View => (new(-92, 27, 0), new(0, 7, 0));
    public override Road[] Roads { get; } =
    [
        new(7, new(-30, -150), new(-12, -84), new(0, -60), new(0, -20)),
        new(7, new(30, 150), new(12, 84), new(0, 60), new(0, 20)),
        new(7, new(-64, 0), new(68, 0)),
        new(42, Vector2.Zero) { IsPaved = true },
    ];

    public override float Height(Vector2 point)
    {
        var warped = Warp(point, 9, 40);
        // The sine is shifted to run from 0 to 1, since a fractional power of a negative number is
        // not a number. The power widens the troughs: halfway up, the dune is about 1.7 high
        // rather than 2.2.
        var dunes = 4.4f * MathF.Pow(0.5f + 0.5f * MathF.Sin(warped.Y / 7 + warped.X / 16), 1.4f);
        // Scales the dunes to nothing up to 4 outside the walls and within 16 of either base, so
        // gates and starting places stay level.
        var open =
            Fractal.Ramp(4, 26, Beyond(point, Town))
            * (1 - Table(point, Bases.First, 16, 22))
            * (1 - Table(point, Bases.Second, 16, 22));
        // Blends towards a bed of -2.1, which is 0.7 under water, within 9 of the oasis and back
        // to dunes over the next 20. Blending instead of subtracting gives the same depth whatever
        // dune lay there.
        var land = float.Lerp(dunes * open, WaterLevel - 0.7f, Table(Warp(point, 4), Oasis, 9, 20));
        return land + Mountains(point, Reach + new Vector2(20), 95, seed: 31);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        // Fully green within 18 of the oasis and gone at 32, the same radius that bounds the palms
        // in Furnish.
        var green = Table(point, Oasis, 18, 14);
        return usual with { Dryness = 1.2f - green, Dirt = MathF.Max(usual.Dirt, 0.5f * (1 - green)) };
    }

    public override void Furnish(MapSite site)
    {
        site.Put(Bazaar.Palace, 0, 0);
        site.PutAll(Bazaar.Tower, (-23, 23, 0), (23, -23, 0));
        // Called outside ForBothTeams because its grid already covers both sides; inside, the
        // houses would be put down twice.
        BuildQuarters(site);
        site.ForBothTeams(() =>
        {
            site.PutAll(Bazaar.Gate, (0, -Town.Y, 90), (Town.X, 0, 0));
            // Ramparts stop 9 short of each gate's centre, and mud wall fills two stretches
            // between them. With the half turn the pieces close into a full ring: the west side's
            // northern part, for one, comes from the east side's pieces.
            site.Row(Bazaar.Rampart, 8, new(9, -54), new(57, -54), new(57, -38));
            site.Row(Bazaar.Rampart, 8, new(-9, -54), new(-25, -54));
            site.Row(Bazaar.Rampart, 8, new(-41, -54), new(-57, -54), new(-57, -9));
            site.Row(Bazaar.MudWall, 4, new(-25, -54), new(-41, -54));
            site.Row(Bazaar.MudWall, 4, new(57, -38), new(57, -9));
            // Fixed indexes here and below need at least three kinds of stall and of house.
            site.Put(Bazaar.Stalls[0], -15, -27, 0);
            site.Put(Bazaar.Stalls[1], 31, -13, 270);
            site.Put(Bazaar.Stalls[2], -31, -13, 90);
            site.PutAll(Bazaar.Stalls[1], (10, -61, 270), (-20, -60, 0));
            site.PutAll(Bazaar.Jars, (9, -30, 0), (-11, -28, 30), (33, -7, 0), (-8, -59, 0), (46, -42, 0));
            site.PutAll(
                Bazaar.Palms[1],
                (9, -9, 0),
                (-9, -9, 120),
                (-22, -31, 200),
                (15, -64, 60),
                (18, -59, 170),
                (52, -49, 40)
            );
            site.PutAll(Bazaar.Houses[0], (76, -50, 250), (-74, -66, 20));
            site.Row(Bazaar.MudWall, 4, new(36, -82), new(48, -80), new(50, -68));
            site.PutAll(Bazaar.Houses[2], (27, -74, 290), (-48, -74, 70));
        });
        site.Tinted(
            new(1.3f, 1.05f, 0.8f),
            () =>
            {
                site.PutSized(
                    Rocks.Boulders,
                    (76, -26, 4),
                    (78, 24, 3.6f),
                    (88, -4, 3),
                    (-76, -40, 3.6f),
                    (66, -78, 3.4f)
                );
                site.Scatter(Rocks.Boulders, 40, (1.5f, 5), point => !site.IsInField(point, 3));
                site.Scatter(Rocks.Pebbles, 400, (0.8f, 2), point => site.IsInField(point));
            }
        );
        site.Scatter(
            Bazaar.Palms,
            38,
            (0.9f, 1.4f),
            point => Vector2.Distance(point, Oasis) < 32 && point.X < -62 && site.HeightAt(point) > WaterLevel
        );
        site.Scatter(Plants.Bushes, 30, (0.7f, 1.3f), point => Vector2.Distance(point, Oasis) < 26);
        // Within 0.3 of the water level is the pool's rim; the dunes themselves never dip below 0.
        site.Scatter(Plants.Reeds, 160, (0.8f, 1.2f), point => MathF.Abs(site.HeightAt(point) - WaterLevel) < 0.3f);
        site.Scatter(Plants.DryGrass, 1600, (1, 2), point => Beyond(point, Town) > 0 && Swell(point, 10, 4) > 0.15f);
    }

    static void BuildQuarters(MapSite site)
    {
        float[] columns = [-39, -15, 15, 39];
        foreach (var (i, x) in columns.Index())
        foreach (var (j, z) in ((float[])[-36, -13, 13, 36]).Index())
            if (MathF.Abs(x) > 20 || MathF.Abs(z) > 20)
                site.Put(
                    Bazaar.Houses[(i * 2 + j) % Bazaar.Houses.Length],
                    x,
                    z,
                    (z > 0 ? 180 : 0) + 14 * Fractal.Cell(i, j, 2) - 7,
                    1.08f
                );
    }
}
