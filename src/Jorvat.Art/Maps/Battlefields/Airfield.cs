/*
 * Describes an airfield whose two halves match under a half turn about the origin, apart from a
 * few landmarks. Height shapes the ground, Paint lays concrete on it, and Furnish then sets out
 * props and plants. ToConcrete is the shared measure: Paint uses it to pave and Furnish to keep
 * plants off the runway and aprons. In the flat vectors, Y stands for world Z.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Long shots across an open runway, with earth banks to hide a hull behind and parked aircraft as stepping stones.</summary>
public sealed class Airfield() : MapDesign(6)
{
    static readonly Vector2 Runway = new(135, 12);
    /// <summary>
    /// Centre of one apron, which reaches 42 by 20 to either side of it, so x runs from -67 to 17
    /// and z from 22 to 62. ToConcrete adds its twin at the negated centre.
    /// </summary>
    static readonly Vector2 Apron = new(-25, 42);
    /// <summary>
    /// Only half of the banks are listed; Height tests the negated point too, so three entries
    /// raise six banks.
    /// </summary>
    static readonly Road[] Banks =
    [
        new(2, new(-72, -27), new(-44, -27)),
        new(2, new(-22, -28), new(-8, -34)),
        new(2, new(86, -30), new(100, -44)),
    ];

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(0.72f, 0.42f, -0.55f),
            Sun = 0xFFD8A8,
            SunPower = 3,
            Clouds = 0.5f,
            Zenith = 0x4878C0,
            GrassDark = 0x6C8448,
            GrassLight = 0x889850,
            DryGrass = 0xB8A860,
            Paving = 0x787C84,
        };

    public override Vector2 Reach => new(115, 85);
    public override (Vector2 First, Vector2 Second) Bases => (new(-52, -62), new(52, 62));
    public override (Vector3 From, Vector3 At) View => (new(40, 15, -14), new(-14, 5, 34));
    /// <summary>
    /// The paved pair are taxiways from the runway to the aprons. Roads aren't mirrored for you
    /// here: the second of each pair is the first with its signs turned.
    /// </summary>
    public override Road[] Roads { get; } =
    [
        new(10, new(-80, 0), new(-80, 40), new(-40, 42)) { IsPaved = true },
        new(10, new(80, 0), new(80, -40), new(40, -42)) { IsPaved = true },
        new(5, new(-120, -80), new(-52, -62), new(-20, -50), new(0, -44)),
        new(5, new(120, 80), new(52, 62), new(20, 50), new(0, 44)),
    ];

    public override float Height(Vector2 point)
    {
        // Taking the larger value, not the sum, keeps a bank at 2.2 high even where two would
        // overlap.
        var banks = Banks.Max(bank => MathF.Max(Along(point, bank, 7), Along(-point, bank, 7)));
        return 2.2f * banks
            + 3 * Swell(point, 50, 2) * Fractal.Ramp(68, 95, MathF.Abs(point.Y))
            + Mountains(point, Reach + new Vector2(25, 8), 75, seed: 64);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place) =>
        usual with
        {
            Paving = MathF.Max(usual.Paving, Fractal.Ramp(2, -2, ToConcrete(new(place.X, place.Z)))),
        };

    public override void Furnish(MapSite site)
    {
        // These three stand once only. What goes inside ForBothTeams is given for one side and
        // repeated for the other.
        site.Put(Aviation.Transport, 0, 0, 62, 1.1f);
        site.Put(Aviation.ControlTower, 14, 34, 180, 1.15f);
        site.Put(Aviation.Radar, -14, -46);
        site.ForBothTeams(() =>
        {
            site.PutAll(Aviation.Shelter, (-50, 64, 180), (-24, 64, 180));
            site.Put(Aviation.Transport, -42, 32, 150);
            site.PutAll(Aviation.Trainer, (-14, 40, 200), (-62, 46, 160), (-92, 6, 90));
            site.PutAll(Aviation.Tent, (-76, -70, 10), (-78, -61, 0), (-30, -74, 80));
            site.PutAll(Industry.StorageTank, (-98, 58, 0), (-84, 68, 90));
            site.PutAll(
                Aviation.BlastWall,
                (-66, 17, 90),
                (-60, 17, 90),
                (-20, 19, 80),
                (-100, 22, 60),
                (-96, -20, 100),
                (-36, -16, 90),
                (-4, 52, 0)
            );
            site.PutAll(Clutter.Drums, (-36, 50, 0), (-88, 56, 0), (-24, 24, 0), (-70, -52, 0));
            site.PutAll(Clutter.Crates, (-8, 50, 0), (-52, 24, 30), (-34, -68, 20));
            site.Put(Aviation.Windsock, -104, -17, 70);
            site.Row(Industry.Lamp, 26, new(-64, 52), new(14, 52));
            site.Row(Clutter.Fence, 4, new(-110, -48), new(-82, -48));
            MarkRunway(site);
        });
        // A negative margin widens the field, so meadow runs to 6 beyond the border.
        bool IsMeadow(Vector2 point) => site.IsInField(point, -6) && ToConcrete(point) > 1.5f;
        site.Scatter(
            [.. Plants.Oaks, .. Plants.Poplars],
            30,
            (1, 1.6f),
            point => IsMeadow(point) && MathF.Abs(point.Y) > 52 && ToConcrete(point) > 14
        );
        site.Scatter(
            [.. Plants.Oaks, .. Plants.Poplars],
            260,
            (1.3f, 2.2f),
            point => !site.IsInField(point, -5) && MathF.Abs(point.Y) > 26 && Swell(point, 40, 7) > 0
        );
        site.Scatter(Plants.Bushes, 60, (0.7f, 1.4f), point => IsMeadow(point) && ToConcrete(point) > 8);
        site.Scatter(Plants.Grass, 4500, (1, 1.9f), point => IsMeadow(point) && Swell(point, 8, 9) > 0);
        site.Scatter(Plants.Flowers, 1200, (0.9f, 1.4f), point => IsMeadow(point) && Swell(point, 14, 3) > 0.18f);
    }

    /// <summary>
    /// Distance to the nearest of the runway and two aprons, negative on the concrete. The minimum
    /// joins the three boxes into one shape.
    /// </summary>
    static float ToConcrete(Vector2 point) =>
        MathF.Min(
            Beyond(point, Runway),
            MathF.Min(Beyond(point - Apron, new(42, 20)), Beyond(point + Apron, new(42, 20)))
        );

    /// <summary>
    /// Marks just one half and one edge, so it must be called inside ForBothTeams. Centre stripes
    /// at 6, 18 and so on to 90 meet their twins from -6 with the same spacing of 12.
    /// </summary>
    static void MarkRunway(MapSite site)
    {
        for (var x = 6; x < 96; x += 12)
            site.Put(Aviation.Stripe, x, 0, 90);
        for (var z = -9; z <= 9; z += 2)
            site.Put(Aviation.Stripe, 104, z, 90);
        site.Row(Aviation.EdgeLight, 10, new(-130, 12), new(130, 12));
    }
}
