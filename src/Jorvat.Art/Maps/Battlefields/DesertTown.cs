using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps.Battlefields;

/// <summary>Close fighting in the alleys of a walled town; round it, a palm oasis to the west and dunes to the east.</summary>
public sealed class DesertTown() : MapDesign(2)
{
    static readonly Vector2 Town = new(48, 46);
    static readonly Vector2 Oasis = new(-76, 6);

    public override Mood Mood { get; } =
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
    public override (Vector2 First, Vector2 Second) Bases => (new(-12, -80), new(12, 80));
    public override (Vector3 From, Vector3 At) View => (new(-86, 22, -34), new(0, 7, 0));
    public override Road[] Roads { get; } =
    [
        new(7, new(-30, -150), new(-12, -84), new(0, -60), new(0, -20)),
        new(7, new(30, 150), new(12, 84), new(0, 60), new(0, 20)),
        new(7, new(-56, 0), new(60, 0)),
        new(42, Vector2.Zero) { IsPaved = true },
    ];

    public override float Height(Vector2 point)
    {
        var warped = Warp(point, 9, 40);
        float dunes = 4.4f * MathF.Pow(0.5f + 0.5f * MathF.Sin(warped.Y / 7 + warped.X / 16), 1.4f);
        float open =
            Fractal.Ramp(4, 26, Beyond(point, Town))
            * (1 - Table(point, Bases.First, 16, 22))
            * (1 - Table(point, Bases.Second, 16, 22));
        float land = float.Lerp(dunes * open, WaterLevel - 0.7f, Table(Warp(point, 4), Oasis, 9, 20));
        return land + Mountains(point, Reach + new Vector2(20), 95, seed: 31);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        float green = Table(point, Oasis, 18, 14);
        return usual with { Dryness = 1.2f - green, Dirt = MathF.Max(usual.Dirt, 0.5f * (1 - green)) };
    }

    public override void Furnish(MapSite site)
    {
        site.Put(Bazaar.Palace, 0, 0);
        site.PutAll(Bazaar.Tower, (-21, 20, 0), (21, -20, 0));
        BuildQuarters(site);
        site.ForBothTeams(() =>
        {
            site.PutAll(Bazaar.Gate, (0, -Town.Y, 90), (Town.X, 0, 0));
            site.Row(Bazaar.Rampart, 8, new(9, -46), new(48, -46), new(48, -31));
            site.Row(Bazaar.Rampart, 8, new(-9, -46), new(-24, -46));
            site.Row(Bazaar.Rampart, 8, new(-34, -46), new(-48, -46), new(-48, -9));
            site.Row(Bazaar.MudWall, 4, new(-24, -46), new(-34, -46));
            site.Row(Bazaar.MudWall, 4, new(48, -31), new(48, -9));
            site.Put(Bazaar.Stalls[0], -12, -13, 30);
            site.Put(Bazaar.Stalls[1], 14, -9, 290);
            site.Put(Bazaar.Stalls[2], -16, -7, 80);
            site.PutAll(Bazaar.Stalls[1], (9, -54, 270), (-20, -56, 20));
            site.PutAll(Bazaar.Jars, (8, -15, 0), (-6, -28, 30), (28, -6, 0), (-7, -51, 0), (6, -38, 0));
            site.PutAll(Bazaar.Palms[1], (10, -10, 0), (-10, -10, 120), (-6, -36, 200), (12, -58, 60), (16, -52, 170));
            site.PutAll(Bazaar.Houses[0], (64, -46, 250), (-64, -58, 20));
            site.Row(Bazaar.MudWall, 4, new(30, -72), new(42, -70), new(44, -60));
            site.PutAll(Bazaar.Houses[2], (22, -66, 290), (-44, -68, 70));
        });
        site.Tinted(
            new(1.3f, 1.05f, 0.8f),
            () =>
            {
                site.PutSized(
                    Rocks.Boulders,
                    (70, -30, 4),
                    (76, 22, 3.6f),
                    (86, -4, 3),
                    (-70, -44, 3.6f),
                    (-72, 52, 4),
                    (62, 58, 3),
                    (60, -66, 3.4f)
                );
                site.Scatter(Rocks.Boulders, 40, (1.5f, 5), point => !site.IsInField(point, 3));
                site.Scatter(Rocks.Pebbles, 400, (0.8f, 2), point => site.IsInField(point));
            }
        );
        site.Scatter(
            Bazaar.Palms,
            38,
            (0.9f, 1.4f),
            point => Vector2.Distance(point, Oasis) < 32 && point.X < -52 && site.HeightAt(point) > WaterLevel
        );
        site.Scatter(Plants.Bushes, 30, (0.7f, 1.3f), point => Vector2.Distance(point, Oasis) < 26);
        site.Scatter(Plants.Reeds, 160, (0.8f, 1.2f), point => MathF.Abs(site.HeightAt(point) - WaterLevel) < 0.3f);
        site.Scatter(Plants.DryGrass, 1600, (1, 2), point => Beyond(point, Town) > 0 && Swell(point, 10, 4) > 0.15f);
    }

    static void BuildQuarters(MapSite site)
    {
        float[] columns = [-36, -16, 16, 36];
        foreach (var (i, x) in columns.Index())
        foreach (var (j, z) in ((float[])[-34, -13, 13, 34]).Index())
            if (MathF.Abs(x) > 20 || MathF.Abs(z) > 20)
                site.Put(
                    Bazaar.Houses[(i * 2 + j) % Bazaar.Houses.Length],
                    x - MathF.Sign(x) * 3 * Fractal.Cell(i, j, 1),
                    z,
                    (z > 0 ? 180 : 0) + 14 * Fractal.Cell(i, j, 2) - 7,
                    1.15f
                );
    }
}
