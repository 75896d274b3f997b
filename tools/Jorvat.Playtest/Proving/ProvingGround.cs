/*
 * Makes height fields, lays them into the scene as ground, and places box obstacles and hulls on
 * them. Crowd joins the pieces: it lays hills, builds boxes and a fence, looks for free places for
 * the hulls and bakes a navigation grid. The hulls count contacts only with GroundLayer, so ground
 * has to be laid through Lay, or on that layer, for them to drive. Random values come from the
 * caller's generator, so the order of draws decides the layout.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Playtest.Proving;

/// <summary>Hills and boxes on which the tests and the bench try physics and navigation.</summary>
public static class ProvingGround
{
    public const int GroundLayer = 8;

    /// <summary>
    /// The two waves add up to at most 6 + 2, so heights stay between -8 and 8.
    /// </summary>
    public static HeightField Hills() =>
        HeightField.Generate(
            200,
            2,
            (x, z) =>
                6 * MathF.Sin(x * 0.05f) * MathF.Cos(z * 0.04f) + 2 * MathF.Sin(x * 0.13f + 1) * MathF.Sin(z * 0.11f)
        );

    public static HeightField Plain() => HeightField.Generate(200, 2, (_, _) => 0);

    public static HeightField Lay(HeightField heights)
    {
        new SceneObject("Ground") { Layer = GroundLayer }
            .Spawn()
            .Add(new HeightFieldCollider { Heights = heights });
        return heights;
    }

    public static BoxCollider Build(Footprint box) =>
        new SceneObject("Box") { Position = box.Center, Angles = new(0, box.Yaw, 0) }
            .Spawn()
            .Add(new BoxCollider { Size = box.Size });

    /// <summary>
    /// NextSingle is below 1, so x and z run from -90 to just under 90.
    /// </summary>
    public static Vector3 AnyPoint(HeightField ground, Random random) =>
        ground.PointAt(random.NextSingle() * 180 - 90, random.NextSingle() * 180 - 90);

    /// <summary>
    /// A box is 6 high with its centre 1 above the ground, so it reaches from 2 below to 4 above;
    /// the sunken part keeps slopes from opening a gap beneath it.
    /// </summary>
    public static Footprint[] Boxes(HeightField ground, int count, Random random) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(_ => new Footprint(
                    AnyPoint(ground, random) + Vector3.UnitY,
                    new Vector3(1 + random.NextSingle() * 5, 6, 1 + random.NextSingle() * 5),
                    random.NextSingle() * 360
                )),
        ];

    /// <summary>Four walls around a square.</summary>
    public static Footprint[] Fence(float halfSize) =>
        [
            .. Enumerable
                .Range(0, 4)
                .Select(side => new Footprint(
                    Rotations.Euler(0, side * 90, 0).Turn(Vector3.UnitZ * halfSize),
                    new Vector3(2 * halfSize, 60, 2),
                    side * 90
                )),
        ];

    /// <summary>Puts hulls on free ground among 300 boxes on fenced hills.</summary>
    public static (NavigationGrid Grid, ProvingHull[] Hulls) Crowd(int hullCount, Random random)
    {
        var ground = Lay(Hills());
        // The fence's inner faces lie at 96, beyond the 90 that limits the centres of boxes and
        // hulls. The same footprints are built as colliders and baked into the grid, so that both
        // agree.
        Footprint[] obstacles = [.. Boxes(ground, 300, random), .. Fence(97)];
        Array.ForEach(obstacles, box => Build(box));
        var hulls = new List<ProvingHull>();
        while (hulls.Count < hullCount)
        {
            var place = AnyPoint(ground, random) + Vector3.UnitY * 2;
            // The mask leaves out only the ground's bit, so boxes and earlier hulls block a place.
            // The loop ends only when enough places are found, so hullCount must fit between the
            // boxes.
            if (!Casts.AnyWithin(place, 3.5f, ~(1 << GroundLayer)))
                hulls.Add(ProvingHull.Spawn(place, Rotations.Euler(0, random.Next(360), 0)));
        }
        return (NavigationGrid.Bake(ground, obstacles), [.. hulls]);
    }

    /// <summary>Gives each hull new orders, most of them full speed ahead.</summary>
    public static void Stir(ProvingHull[] hulls, Random random)
    {
        foreach (var hull in hulls)
            (hull.Speed, hull.Turn) = (random.Next(4) == 0 ? -5 : 8, random.NextSingle() * 2 - 1);
    }
}
