/*
 * Lays out a village on level ground with a lake to one side and a mill hill to the other. The
 * static places are shared: Height forms the land from them, while Paint and the building methods
 * put wheat, fences and the mill where that land expects them. Furnish works from the village
 * outwards and ends with Plant, which sorts the ground into wood, meadow and shore by its height
 * above WaterLevel. Moving the lake, the hill or a field therefore carries much of the scene
 * along, but roads and most props have coordinates of their own.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>Three ways north: the open lake shore, the lanes of a village, and a wooded hill with a windmill.</summary>
public sealed class Valley() : MapDesign(1)
{
    static readonly Vector2 Square = new(0, 0);
    static readonly Vector2 MillHill = new(62, 6);
    static readonly Vector2 Lake = new(-84, 4);
    /// <summary>
    /// Centres of the wheat fields. Height takes no account of them, so a field moved onto a slope
    /// follows the slope.
    /// </summary>
    static readonly Vector2[] Fields = [new(-38, -50), new(36, 54)];
    /// <summary>
    /// A Road only for the sake of its course: Height digs along it, but it is not in Roads, so it
    /// gets no dirt and does not count as a way.
    /// </summary>
    static readonly Road Brook = new(3, new(-84, 10), new(-62, 30), new(-66, 62), new(-92, 96), new(-96, 130));

    public override float WaterLevel => -1.6f;
    public override Vector2? TrainingStart => Bases.First;
    public override (Vector3 From, Vector3 At) View => (new(-56, 15, -42), new(8, 7, 2));

    public override Road[] Roads { get; } =
    [
        new(
            6,
            new(10, -150),
            new(-4, -90),
            new(8, -48),
            new(-2, -16),
            new(2, 16),
            new(-10, 48),
            new(4, 90),
            new(-8, 150)
        ),
        new(5, new(1, -70), new(-22, -28), new(-50, -22), new(-48, 14), new(-40, 44), new(-3, 66)),
        new(4.5f, new(-48, -2), new(-20, 2), new(24, -2), new(44, -14), new(60, -6)),
        new(27, Square) { IsPaved = true },
    ];

    public override float Height(Vector2 point)
    {
        var warped = Warp(point, 5);
        // The swell sets in between 26 and 60 from the centre, so the square and the houses round
        // it stand on level land at 0.8.
        var land = 0.8f + 4.2f * Swell(point, 70, 5) * Fractal.Ramp(26, 60, point.Length());
        land += 8.5f * Table(warped, MillHill, 9, 36);
        land += 3.6f * (Mound(warped, new(34, -52), 22) + Mound(warped, new(-30, 62), 20));
        land += 4.5f * (Table(warped, new(-76, -66), 11, 6) + Table(warped, new(80, 72), 10, 6));
        // Comes after the hills so that water wins where they meet. The bed is set, not dug: at
        // full weight the land is -2.3, which is 0.7 under water, whatever stood there before.
        // Taking the larger weight joins brook and lake without a deeper trench where they
        // overlap.
        land = float.Lerp(land, WaterLevel - 0.7f, MathF.Max(Table(warped, Lake, 20, 18), Along(warped, Brook, 13)));
        return land + Mountains(point, Reach, 170, seed: 20);
    }

    /// <summary>
    /// Full dryness under the wheat hides the gaps between the stalks, as the ground takes the dry
    /// grass colour.
    /// </summary>
    public override GroundPaint Paint(GroundPaint usual, Vector3 place) =>
        IsWheat(new(place.X, place.Z)) ? usual with { Dryness = 1 } : usual;

    public override void Furnish(MapSite site)
    {
        BuildVillage(site);
        BuildFarms(site);
        BuildCover(site);
        Plant(site);
    }

    /// <summary>
    /// Beyond is negative inside the rectangle, whose sides lie 14 and 11 from the field's centre.
    /// The field at (-38, -50) thus has wheat from X -52 to -24 and from Y -61 to -39.
    /// </summary>
    static bool IsWheat(Vector2 point) => Fields.Any(field => Beyond(point - field, new(14, 11)) < 0);

    static void BuildVillage(MapSite site)
    {
        site.Put(Village.ClockTower, 0, 0, 8);
        site.Put(Village.Inn, 17, 13, 250);
        site.Put(Village.Farmhouse, -17, -13, 70);
        site.Put(Village.Cottage, -16, 14, 115);
        site.Put(Village.Cottage, 16, -16, 300);
        site.Put(Village.Cottage, -32, 14, 175);
        site.Put(Village.Farmhouse, 11, 33, 265);
        site.Put(Village.Cottage, -9, -33, 80);
        // The offset stays within the hill's flat top, which has a radius of 9, so the mill does
        // not stand on the slope.
        site.Put(Village.Windmill, MillHill.X + 2, MillHill.Y + 3, 240, 1.15f);
        site.Put(Clutter.Cart, 8, -8, 40);
        site.Put(Clutter.Crates, -9, 8, 20);
        site.Put(Clutter.Crates, 23, 6, 70);
        site.Put(Clutter.Drums, -10, -8);
        site.Put(Clutter.Drums, 21, -22);
        // The two rows of poles stop 22 short of the centre and leave the square clear.
        site.Row(Clutter.Pole, 16, new(7, -92), new(13, -48), new(8, -22));
        site.Row(Clutter.Pole, 16, new(-8, 22), new(-15, 48), new(-5, 92));
    }

    static void BuildFarms(MapSite site)
    {
        site.Put(Village.Barn, -22, -70, 75);
        site.Put(Village.Barn, 27, 76, 255);
        foreach (var field in Fields)
        {
            // Runs 1 outside the wheat along two sides only, so the field can be entered from the
            // other two.
            site.Row(
                Clutter.Fence,
                4,
                field + new Vector2(-15, -12),
                field + new Vector2(-15, 12),
                field + new Vector2(15, 12)
            );
            // The smaller rectangle keeps the bales 2 inside the edge of the wheat.
            site.Scatter([Clutter.HayBale], 6, (1, 1.2f), point => Beyond(point - field, new(12, 9)) < 0);
            site.Scatter(Plants.Wheat, 500, (0.9f, 1.4f), IsWheat);
        }
        site.Row(Clutter.Fence, 4, new(-38, 8), new(-38, 22), new(-22, 24));
        site.Row(Clutter.Fence, 4, new(12, -26), new(26, -26), new(28, -10));
    }

    static void BuildCover(MapSite site)
    {
        site.Put(Defences.Bunker, 52, -40, 350);
        site.Put(Defences.Bunker, 66, 44, 190);
        site.Row(Defences.StoneWall, 4, new(16, -40), new(32, -36));
        site.Row(Defences.StoneWall, 4, new(-32, 36), new(-17, 39));
        site.Row(Defences.StoneWall, 4, new(-40, -16), new(-28, -18));
        site.Row(Defences.StoneWall, 4, new(28, 24), new(40, 28));
        site.Put(Defences.Barrier, -2, -52, 80);
        site.Put(Defences.Barrier, 2, 52, 100);
        site.PutSized(
            Rocks.Boulders,
            (-60, -28, 3.6f),
            (-64, -24, 2.2f),
            (-58, 4, 3.2f),
            (-52, 44, 3.4f),
            (46, 12, 2.8f)
        );
        site.PutSized(Rocks.Boulders, (80, -18, 3.8f), (84, 26, 3), (20, -66, 2.8f), (-22, 74, 3));
    }

    /// <summary>
    /// Not static like the other building methods, because it needs WaterLevel.
    /// </summary>
    void Plant(MapSite site)
    {
        // Dry means above -0.8, which leaves a strip of bare bank between the water at -1.6 and
        // the first plants.
        bool IsDry(Vector2 point) => site.HeightAt(point) > WaterLevel + 0.8f && !IsWheat(point);
        // One swell decides for pines and oaks alike, so they gather in the same woods with open
        // ground between.
        bool IsWood(Vector2 point) => IsDry(point) && Swell(point, 42, 77) > 0.06f;
        bool IsMeadow(Vector2 point) => site.IsInField(point, -10) && IsDry(point);

        site.Row(Plants.Poplars[0], 7, new(-44, -32), new(-24, -36));
        site.Row(Plants.Poplars[1], 7, new(22, 40), new(50, 40));
        site.Scatter(Plants.Pines, 45, (1, 1.7f), point => point.X > 50 && site.IsInField(point) && IsWood(point));
        site.Scatter(
            Plants.Oaks,
            50,
            (1, 1.6f),
            point => site.IsInField(point) && point.Length() > 24 && IsWood(point)
        );
        site.Scatter(Plants.Pines, 420, (1.2f, 2.3f), point => !site.IsInField(point, -2) && IsWood(point));
        // This belt, from 2 to 24 outside the field, skips the wood test and so closes the gaps
        // that the pines leave at the border.
        site.Scatter(
            Plants.Oaks,
            70,
            (1.2f, 1.9f),
            point => !site.IsInField(point, -2) && site.IsInField(point, -24) && IsDry(point)
        );
        site.Scatter(
            Rocks.Boulders,
            60,
            (1.2f, 4.5f),
            point => !site.IsInField(point, 4) && site.IsInField(point, -20)
        );
        site.Scatter(Plants.Bushes, 130, (0.7f, 1.5f), IsMeadow);
        // Takes heights from -1.9 to -1.3, a narrow band on both sides of the waterline.
        site.Scatter(
            Plants.Reeds,
            320,
            (0.8f, 1.3f),
            point => MathF.Abs(site.HeightAt(point) - WaterLevel) < 0.3f && Swell(point, 12, 3) > 0
        );
        site.Scatter(Plants.Grass, 6000, (1, 1.9f), point => IsMeadow(point) && Swell(point, 8, 99) > 0);
        site.Scatter(Plants.Flowers, 1300, (0.9f, 1.4f), point => IsMeadow(point) && Swell(point, 14, 31) > 0.18f);
        // The distance is negative on a road, so this covers the roadway as well as its verge.
        site.Scatter(
            Rocks.Pebbles,
            300,
            (0.6f, 1.8f),
            point => site.IsInField(point) && site.RoadDistance(point) < 2.5f
        );
    }
}
