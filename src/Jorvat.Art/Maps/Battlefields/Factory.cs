/*
 * Lays out a factory yard crossed by a belt of railway tracks, with a slag heap in two opposite
 * corners. Height raises only the heaps and the distant mountains; Paint covers heaps and tracks
 * with cinders and paves the rest. Furnish builds one side, railway included, through
 * ForBothTeams, then scatters plants and stones under a changing tint. Paint and Furnish rely on
 * the same noise and limits, so weeds come up where the paving is thin.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Small and tight: streets between halls, and a railway yard whose wagons leave only gaps to shoot through.</summary>
public sealed class Factory() : MapDesign(7)
{
    /// <summary>
    /// Shared by the rails and the cinders under them, so that both end together.
    /// </summary>
    const float RailsEnd = 130;

    /// <summary>
    /// One heap's centre; its twin lies at the negated point.
    /// </summary>
    static readonly Vector2 Slag = new(62, -62);

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(-0.82f, 0.46f, 0.12f),
            Sun = 0xFFD4A4,
            SunPower = 2.8f,
            SkyLight = 0xB4C4DC,
            SkyLightPower = 1.05f,
            Zenith = 0x586890,
            MidSky = 0xB8A8A8,
            Glow = 0xFF9850,
            Clouds = 0.6f,
            HazeWarm = 0xF0B080,
            HazeCool = 0xB0A0A0,
            HazeDensity = 0.0032f,
            HazeStart = 30,
            GrassDark = 0x686C48,
            GrassLight = 0x80804C,
            DryGrass = 0x94845C,
            DirtDark = 0x605852,
            DirtLight = 0x746A60,
            RockDark = 0x484448,
            RockLight = 0x58545A,
            Paving = 0x8C8884,
        };

    public override Vector2 Reach => new(82, 88);
    public override (Vector2 First, Vector2 Second) Bases => (new(-6, -70), new(6, 70));
    public override (Vector3 From, Vector3 At) View => (new(-70, 21, -12), new(0, 9, 8));

    public override float Height(Vector2 point) =>
        6 * (Table(Warp(point, 3, 14), Slag, 3, 20) + Table(Warp(point, 3, 14), -Slag, 3, 20))
        + Mountains(point, Reach + new Vector2(50), 70, seed: 75);

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        // The track belt is full cinders to 13 either side of the middle and gone at 17, which
        // takes in the rails at -10, 0 and 10. Round the heaps cinders are full to 22 and gone at
        // 28, just past the foot.
        var cinders = MathF.Max(
            Fractal.Ramp(17, 13, MathF.Abs(point.Y)) * Fractal.Ramp(RailsEnd + 14, RailsEnd - 4, MathF.Abs(point.X)),
            MathF.Max(Table(point, Slag, 22, 6), Table(point, -Slag, 22, 6))
        );
        var yard = Fractal.Ramp(4, -4, Beyond(point, new(74, 84)));
        return usual with
        {
            Dirt = MathF.Max(MathF.Max(usual.Dirt, 0.42f), cinders),
            Paving = yard * (1 - cinders) * (0.85f + Swell(point, 14, 2)),
        };
    }

    public override void Furnish(MapSite site)
    {
        site.Put(Industry.Furnace, 0, 0, 0, 1.1f);
        site.PutAll(Industry.CoolingTower, (-104, 34, 0), (-108, -30, 0), (30, 112, 0));
        site.PutAll(Industry.Chimney, (100, 26, 0), (108, 36, 0), (-24, -104, 0));
        site.ForBothTeams(() =>
        {
            // Inside ForBothTeams because it lays only one side of the yard's tracks.
            BuildRailway(site);
            site.PutAll(Industry.Works, (-24, -34, 90), (26, -38, 0), (-50, -106, 90), (104, -40, 0), (4, -108, 90));
            site.PutAll(Industry.Warehouse, (-60, -40, 0), (44, -104, 90));
            site.PutAll(Industry.StorageTank, (-42, -68, 0), (-56, -70, 90), (54, -28, 0));
            site.PutAll(Industry.Chimney, (-33, -48, 0));
            site.PutAll(Industry.PipeBridge, (4, -36, 90), (-46, -30, 90), (42, -28, 90));
            site.PutAll(Defences.Barrier, (8, -50, 80), (-10, -20, 95), (70, -20, 60));
            site.PutAll(
                Clutter.Drums,
                (14, -24, 0),
                (-8, -46, 0),
                (-46, -56, 0),
                (40, -46, 0),
                (-72, -22, 0),
                (12, -56, 0)
            );
            site.PutAll(Clutter.Crates, (-18, -47, 10), (38, -20, 30), (-50, -20, 0), (22, -58, 70));
            site.Row(Industry.Hoarding, 4, new(-52, -54), new(-36, -54));
            site.Row(Industry.Hoarding, 4, new(60, -18), new(80, -18));
            site.Row(Industry.Lamp, 24, new(-72, -18), new(48, -18));
        });
        // Outside the paved yard and clear of the track belt.
        bool IsWaste(Vector2 point) => Beyond(point, new(74, 84)) > 0 && MathF.Abs(point.Y) > 16;
        // Tint stays in force for the calls that follow, so the order matters: autumn plants, dark
        // stones, then back to plain before the grass.
        site.Tint = new(1.25f, 1, 0.7f);
        site.Scatter([.. Plants.Poplars, .. Plants.Snags], 130, (1.1f, 2), IsWaste);
        site.Scatter(Plants.Bushes, 60, (0.7f, 1.4f), point => IsWaste(point) && site.IsInField(point, -12));
        site.Tint = new(0.6f);
        site.Scatter(
            Rocks.Pebbles,
            500,
            (0.8f, 2.4f),
            point => site.HeightAt(point) > 0.2f && site.IsInField(point) || MathF.Abs(point.Y) < 15
        );
        site.Tint = Vector3.One;
        // The same swell as in Paint, so grass grows where its paving factor has dropped below
        // 0.63.
        site.Scatter(Plants.DryGrass, 1500, (1, 1.7f), point => site.IsInField(point) && Swell(point, 14, 2) < -0.22f);
    }

    /// <summary>
    /// The half turn adds the track at 10 and the other half of the middle one, which leaves 12
    /// open at the centre for the furnace.
    /// </summary>
    static void BuildRailway(MapSite site)
    {
        site.Row(Industry.Rails, 10, new(-RailsEnd, -10), new(RailsEnd, -10));
        site.Row(Industry.Rails, 10, new(-126, 0), new(-6, 0));
        // Places 12 or 14 apart form short trains; the others leave 30 or more between centres.
        // The kind of wagon follows the order in this list, not the position, so moving an entry
        // changes its kind.
        foreach (var (i, x) in ((float[])[-66, -54, -24, 22, 34, 66, 96, 108, 122, -122]).Index())
            site.Put(Industry.Wagons[i % Industry.Wagons.Length], x, -10, 90);
        site.PutAll(Industry.Wagons[2], (-44, 0, 90), (-118, 0, 90));
    }
}
