/*
 * Builds an arena of ruined arcades with a paved avenue to either side and a temple hill on two
 * opposite flanks. Height, Paint and Plant repeat the same few circles round the centre and the
 * hills, so a change to one radius usually calls for a change in the others. Furnish sets the
 * stonework first, with BuildArena for the ring, and leaves the plants to Plant, which reads the
 * finished heights through the site. Height and Paint depend on nothing but the point they are
 * given, which lets GroundPainter use them beyond the field as well.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>A fight in rings: a sunken arena, the arcades round it, and two temple hills that look in from outside.</summary>
public sealed class Ruins() : MapDesign(10)
{
    /// <summary>
    /// Must stay even, as BuildArena repeats its pattern after half the bays to serve both teams
    /// alike. With 18 bays at radius 34 a bay spans 20 degrees, or about 11.8 from end to end, so
    /// changing either number opens gaps or makes the arcades overlap.
    /// </summary>
    const int ArenaBays = 18;
    const float ArenaRadius = 34;

    /// <summary>
    /// The hill on the other side is this point negated, in Height as in Paint.
    /// </summary>
    static readonly Vector2 TempleHill = new(72, -14);

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(-0.85f, 0.42f, -0.2f),
            Sun = 0xFFD098,
            SunPower = 3,
            SkyLight = 0xB8B8E8,
            Zenith = 0x5068B8,
            MidSky = 0xC0B4D0,
            Glow = 0xFFA868,
            HazeWarm = 0xFCCC98,
            HazeCool = 0xD0BCC8,
            GrassDark = 0x687844,
            GrassLight = 0x888C4C,
            DryGrass = 0xB89858,
            DirtDark = 0xB09068,
            DirtLight = 0xC4A87C,
            RockDark = 0xA09484,
            RockLight = 0xB8AC98,
            Paving = 0xB0A490,
        };

    public override (Vector3 From, Vector3 At) View => (new(-56, 17, -50), new(10, 8, 0));
    public override Road[] Roads { get; } =
    [new(9, new(0, -112), new(0, -30)) { IsPaved = true }, new(9, new(0, 112), new(0, 30)) { IsPaved = true }];

    public override float Height(Vector2 point)
    {
        // Swell is held off within 40 of the centre and within 10 of the middle line, which keeps
        // the arena and the avenues level. The floor is 3 deep out to radius 15 and climbs back by
        // 30, just inside the arcades at 34.
        var land =
            3 * Swell(point, 55, 6) * Fractal.Ramp(40, 70, point.Length()) * Fractal.Ramp(10, 40, MathF.Abs(point.X))
            - 3 * Table(point, default, 15, 15);
        // Blending towards 5.5, rather than adding to the land, gives both hilltops the same flat
        // height whatever the swell beneath them.
        land = float.Lerp(land, 5.5f, MathF.Max(Table(point, TempleHill, 15, 22), Table(point, -TempleHill, 15, 22)));
        return land + Mountains(point, Reach + new Vector2(8), 110, seed: 108);
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        var point = new Vector2(place.X, place.Z);
        // The flagstones reach 36, just past the arcades, and fade out by 42, where Plant lets the
        // wild growth begin.
        var flags = MathF.Max(
            Table(point, default, 36, 6),
            MathF.Max(Table(point, TempleHill, 14, 4), Table(point, -TempleHill, 14, 4))
        );
        var sand = Table(point, default, 16, 4);
        // Sand pushes the paving out: at the centre sand is 1, so Dirt is 1 and Paving 0. At
        // radius 25 sand is 0 and Paving is 0.72 plus the swell, which wears the flags in patches.
        // The avenues' paving goes through the same factor.
        return usual with
        {
            Dirt = MathF.Max(usual.Dirt, sand),
            Paving = MathF.Max(usual.Paving, flags) * (1 - sand) * (0.72f + Swell(point, 9, 2)),
        };
    }

    public override void Furnish(MapSite site)
    {
        site.Put(Antiquity.Obelisk, 0, 0, 45);
        BuildArena(site);
        site.Row(Antiquity.Arcade, 12, new(-150, 96), new(-42, 58));
        site.ForBothTeams(() =>
        {
            site.Put(Antiquity.Temple, TempleHill.X, TempleHill.Y, 280);
            site.Row(Antiquity.Column, 7, new(-7, -64), new(-7, -42));
            site.Row(Antiquity.Column, 7, new(7, -64), new(7, -42));
            site.Row(Antiquity.Column, 6, new(54, -24), new(51, -2));
            site.PutAll(Antiquity.Walls[0], (-26, -56, 90), (-44, -40, 20), (30, -52, 70), (-66, -40, 100));
            site.PutAll(Antiquity.Walls[1], (-31, -61, 0), (35, -56, 160), (-52, -74, 60), (60, -50, 110));
            site.PutAll(Antiquity.Walls[2], (-48, -34, 110), (20, -44, 120), (-70, -45, 10), (84, -44, 30));
            site.PutAll(Antiquity.FallenColumn, (10, -9, 50), (-18, -44, 100), (46, -34, 20), (-58, -18, 70));
            site.PutAll(
                Antiquity.Urn,
                (-10, -39, 0),
                (10, -39, 0),
                (-26, -60, 0),
                (30, -56, 0),
                (56, -6, 0),
                (-46, -37, 0),
                (-9, -14, 0)
            );
        });
        Plant(site);
    }

    // Four bays have fallen in and two are walled up, so the ways in are not all alike.
    static void BuildArena(MapSite site)
    {
        for (var bay = 0; bay < ArenaBays; bay++)
        {
            // The half step puts the prop in the middle of its bay: bay 0 stands at 10 degrees,
            // bay 1 at 30.
            var angle = (bay + 0.5f) * MathF.Tau / ArenaBays;
            var place = Outlines.Direction(angle) * ArenaRadius;
            var yaw = -float.RadiansToDegrees(angle);
            // Bays half a turn apart get the same kind, so bay 12 is built like bay 3.
            var kind = bay % (ArenaBays / 2);
            if (kind is not (1 or 7))
                site.Put(kind is 3 or 4 or 5 ? Antiquity.Arcade : Antiquity.LowArcade, place.X, place.Y, yaw);
            // Kind 1 has a broken wall in place of its arcade, kind 5 a wall within its arcade,
            // and kind 7 is left open. The remainder keeps the index inside Walls, however many
            // there are.
            if (kind is 1 or 5)
                site.Put(Antiquity.Walls[kind % Antiquity.Walls.Length], place.X, place.Y, yaw);
        }
    }

    static void Plant(MapSite site)
    {
        // The height limit of 5.2 lies just under the hilltops' 5.5 and so keeps growth away from
        // the temples.
        bool IsWild(Vector2 point) => site.IsInField(point) && point.Length() > 42 && site.HeightAt(point) < 5.2f;
        bool IsOutside(Vector2 point) => !site.IsInField(point, -2) && Swell(point, 40, 7) > 0;

        // Poplars and oaks share the same two tests, so they mix in the same woods, told apart by
        // their tints.
        site.Tinted(
            new(0.7f, 0.8f, 0.9f),
            () =>
            {
                site.Scatter(Plants.Poplars, 36, (1, 1.6f), IsWild);
                site.Scatter(Plants.Poplars, 130, (1.3f, 2.1f), IsOutside);
            }
        );
        site.Tinted(
            new(1.7f, 0.95f, 0.6f),
            () =>
            {
                site.Scatter(Plants.Oaks, 36, (1, 1.6f), IsWild);
                site.Scatter(Plants.Oaks, 140, (1.3f, 2.1f), IsOutside);
            }
        );
        site.Scatter(Plants.Bushes, 90, (0.7f, 1.4f), IsWild);
        site.Tinted(
            new(1.3f, 1.25f, 1.15f),
            () => site.Scatter(Rocks.Pebbles, 700, (1, 3), point => site.IsInField(point))
        );
        site.Scatter(
            [.. Plants.Grass, .. Plants.DryGrass],
            4200,
            (1, 1.9f),
            point => IsWild(point) && Swell(point, 8, 9) > 0
        );
        site.Scatter([Plants.Flowers[1]], 1100, (1, 1.5f), point => IsWild(point) && Swell(point, 14, 3) > 0.15f);
    }
}
