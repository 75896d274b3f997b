/*
 * Shapes, paints and furnishes a field that reaches 62 to either side of the centre and 108 to
 * either end. Height makes the land, Paint turns the usual ground into snow by height, and Furnish
 * sets the wall, the bases and the plants on it. Snow needs Paint and Lighting together: Paint
 * raises Dryness, and Lighting colours dry grass nearly white. GroundPainter also asks Height and
 * Paint about land far outside the field, so both must answer for distant points too.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Long and narrow: both teams climb blind to a saddle, where a fortress wall leaves a gate and two high flanks.</summary>
public sealed class MountainPass() : MapDesign(9)
{
    const float Saddle = 13;

    // Dry grass stands for snow here.
    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(0.7f, 0.7f, -0.15f),
            Sun = 0xFFECD0,
            SunPower = 2.3f,
            Zenith = 0x2860B8,
            MidSky = 0x80B4E8,
            Clouds = 0.3f,
            HazeWarm = 0xDCE4EC,
            HazeCool = 0xB0CCE8,
            HazeDensity = 0.0014f,
            GrassDark = 0x506C44,
            GrassLight = 0x6C8450,
            DryGrass = 0xF0F4FF,
            DirtDark = 0x80705C,
            DirtLight = 0x94846C,
            RockDark = 0x70747C,
            RockLight = 0x888C94,
        };

    public override Vector2 Reach => new(62, 108);
    public override (Vector2 First, Vector2 Second) Bases => (new(0, -86), new(0, 86));
    public override (Vector3 From, Vector3 At) View => (new(-20, 22, -56), new(6, 8, 0));
    /// <summary>
    /// The bends are half-turn pairs, such as (36, -62) and (-36, 62), so neither team has the
    /// shorter climb. The second road has a single point, which makes it a round paved court at the
    /// gate.
    /// </summary>
    public override Road[] Roads { get; } =
    [
        new(
            6,
            new(0, -150),
            new(0, -76),
            new(36, -62),
            new(-34, -42),
            new(0, -26),
            new(0, 0),
            new(0, 26),
            new(34, 42),
            new(-36, 62),
            new(0, 76),
            new(0, 150)
        ),
        new(28, Vector2.Zero) { IsPaved = true },
    ];

    public override float Height(Vector2 point)
    {
        var warped = Warp(point, 5, 24);
        var along = MathF.Abs(point.Y);
        // The climb runs from 76 to 14 along the map, so the bases at 86 lie below it. Swell fades
        // out towards the middle to keep the wall's footing level: at (0, 0) the height is just
        // Saddle, 13.
        var land = Saddle * Fractal.Ramp(76, 14, along) + 1.6f * Swell(point, 30, 4) * Fractal.Ramp(14, 30, along);
        land += 4 * Fractal.Ramp(28, 52, MathF.Abs(point.X)) - 40 * Fractal.Ramp(115, 260, along);
        land += 3.8f * (Table(warped, new(28, -32), 5, 5) + Table(warped, new(-28, 32), 5, 5));
        // Negative inside the field. The side walls depend on X alone, which leaves both ends
        // open, where the land drops away from 115 on.
        var flank = MathF.Abs(warped.X) - Reach.X;
        land += Fractal.Ramp(-3, 50, flank) * (20 + 46 * Fractal.Ridges(point / 80, 3, 9));
        return land + 230 * Fractal.Ramp(170, 520, point.Length()) * Fractal.Ridges(point / 280, 4, 97);
    }

    /// <summary>
    /// Dryness is 0.1 up to height 4, 0.5 at 14 and 1 from 24 up. Rock is cut to 15 percent at 105,
    /// because the usual paint adds rock with height and would leave the peaks bare of snow.
    /// </summary>
    public override GroundPaint Paint(GroundPaint usual, Vector3 place) =>
        usual with
        {
            Dryness = 0.1f + 0.4f * Fractal.Ramp(4, 14, place.Y) + 0.5f * Fractal.Ramp(14, 24, place.Y),
            Rock = usual.Rock * (1 - 0.85f * Fractal.Ramp(45, 105, place.Y)),
        };

    public override void Furnish(MapSite site)
    {
        var chalet = Village.House("Chalet", new(9, 5.8f, 9), Masonry.Plaster, 0x6B4E38, Pigments.Red);
        site.Put(Stronghold.Gatehouse, 0, 0, 90);
        site.Put(Stronghold.Chapel, -36, -84, 70);
        site.Put(Timber.Sawmill, 36, 84, 250);
        // The places inside cover one wing only: the curtain runs from X 12.5 to 28.5, and the
        // other wing comes from the second team's turn. The gatehouse stands outside this call
        // because it is shared.
        site.ForBothTeams(() =>
        {
            site.PutAll(Stronghold.Curtain, (12.5f, 0, 90), (20.5f, 0, 90), (28.5f, 0, 90));
            site.PutAll(Stronghold.Turret, (35, 0, 0), (64, 0, 0));
            site.PutAll(chalet, (30, -88, 290), (-22, -62, 30));
            site.Put(Defences.Bunker, -44, -22, 10);
            site.Row(Defences.StoneWall, 4, new(8, -17), new(20, -15));
            site.Row(Clutter.Fence, 4, new(41, 0), new(59, 0));
            site.Row(Clutter.Fence, 4, new(12, -76), new(36, -72));
            site.PutAll(Clutter.Crates, (-12, -6, 0), (14, -5, 40), (-14, -66, 0));
            site.PutAll(Clutter.Cart, (-18, -10, 60), (22, -80, 20));
            site.PutSized(Rocks.Boulders, (-14, -24, 3), (48, -18, 3), (8, -42, 3.4f), (-48, -52, 4), (50, -46, 3.2f));
        });
        // The limit of 10 lies below the saddle's 13, so grass and flowers stay off the snowy
        // ground at the gate.
        bool IsPasture(Vector2 point) => site.IsInField(point) && site.HeightAt(point) < 10;
        // Set after the buildings, since the tint stays on the site for what is placed next.
        site.Tint = new(0.85f, 0.95f, 1.05f);
        site.Scatter(
            Plants.Pines,
            70,
            (1, 1.9f),
            point => site.IsInField(point) && MathF.Abs(point.Y) > 20 && MathF.Abs(point.X) > 20
        );
        // A negative margin widens the field, so these pines begin 2 outside it. They stop at
        // height 42, below the rocky peaks.
        site.Scatter(Plants.Pines, 380, (1.3f, 2.4f), point => !site.IsInField(point, -2) && site.HeightAt(point) < 42);
        site.Scatter(Rocks.Boulders, 60, (1.5f, 5), point => !site.IsInField(point, 2) && site.IsInField(point, -24));
        site.Scatter(Rocks.Pebbles, 600, (0.8f, 2.6f), point => site.IsInField(point));
        site.Scatter(Plants.Grass, 3200, (1, 1.7f), point => IsPasture(point) && Swell(point, 8, 9) > 0);
        site.Scatter(Plants.Flowers, 1100, (0.9f, 1.3f), point => IsPasture(point) && Swell(point, 14, 3) > 0.12f);
    }
}
