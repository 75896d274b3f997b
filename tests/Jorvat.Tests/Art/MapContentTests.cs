/*
 * Checks the baked battle maps against the rules a battle needs: clear spawn points, bases at a
 * fair distance, closed borders, solid arches, turning sails and land that stays below the ground.
 * Tests that cover all maps hand a check to OnEveryMap, which builds and spawns one map at a time,
 * passes the baked data and the spawned root, and destroys the root afterwards. The checks then
 * probe that scene with rays, overlaps and the path finder, so they see the same colliders as the
 * spawned objects carry. The last test needs no baked map; it furnishes the small Dunes design and
 * compares the props with its height function.
 */
using Jorvat.Art.Maps;
using Jorvat.Art.Props;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Battle;

namespace Jorvat.Tests.Art;

public class MapContentTests
{
    /// <summary>
    /// Radius of the overlap around a point, taken one unit above it. It reaches 1.2 below the
    /// point, so the ground itself may be found and has to be allowed.
    /// </summary>
    const float HullReach = 2.2f;

    [Fact]
    public void On_every_map_each_point_is_on_free_ground_and_can_be_driven_to() =>
        Isolated.Run(() =>
            OnEveryMap(
                (map, root) =>
                {
                    // The finder and the path are made once per map and used again for each point;
                    // only the returned status matters here.
                    var finder = new PathFinder(map.Navigation);
                    var path = new NavigationPath();
                    SceneObject[] points = [.. root.Tree().Where(node => node.Name.Contains("Point_"))];
                    Assert.True(points.Length >= 60, root.Name);
                    // Splits the points into bonuses and the rest, then takes the distance from
                    // each bonus to its closest spawn point and keeps the smallest. Min throws on
                    // an empty sequence, so a map without bonuses or without spawn points fails
                    // here too.
                    var byIsBonus = points.ToLookup(point => point.Name.StartsWith("Bonus"), point => point.Position);
                    var nearest = byIsBonus[true]
                        .Min(bonus => byIsBonus[false].Min(spawn => Vector3.Distance(bonus, spawn)));
                    Assert.True(nearest > 7, $"{root.Name}: a bonus lies {nearest} from a spawn point.");
                    foreach (var point in points)
                    {
                        // The ray starts 3 above the point and is 4 long, so it still finds ground
                        // up to 1 below the point. The hit has to be the height field at a
                        // distance of 3, give or take 0.05. A prop or roof in between would be hit
                        // first and fail the collider check.
                        Assert.True(
                            Casts.Ray(point.Position + Vectors.Up * 3, -Vectors.Up, out var hit, 4, triggers: false),
                            point.Path
                        );
                        Assert.True(
                            hit.Collider is HeightFieldCollider && MathF.Abs(hit.Distance - 3) < 0.05f,
                            point.Path
                        );

                        // Keeps the point's X and Z but looks at height 80, the height from which
                        // the border is also probed in the next test. Nothing of the OutOfMap
                        // layer may come within 20 of that spot, which keeps the points away from
                        // the border.
                        var aloft = point.Position with { Y = 80 };
                        Assert.False(
                            Casts.AnyWithin(aloft, 20, MiscTools.GetLayerMask(Layer.Key.OutOfMap)),
                            point.Path
                        );

                        List<Collider> around = [];
                        Casts.Overlap(point.Position + Vectors.Up, HullReach, around, triggers: false);
                        Assert.True(around.All(collider => collider is HeightFieldCollider), point.Path);
                        // Each path starts at the first point, so one unreachable island of ground
                        // is enough to fail, whichever points lie on it.
                        Assert.True(
                            finder.FindPath(points[0].Position, point.Position, path) == PathStatus.Complete,
                            point.Path
                        );
                    }
                }
            )
        );

    [Fact]
    public void On_every_map_the_teams_meet_within_twenty_seconds_and_nobody_gets_out() =>
        Isolated.Run(() =>
            OnEveryMap(
                (map, root) =>
                {
                    // Units per second by which the two teams approach each other. With 12, the
                    // limits of 8 and 20 seconds allow a way between 96 and 240 units.
                    const float ClosingSpeed = 12;
                    var path = new NavigationPath();
                    var (first, second) = (
                        root.Child("SpawnPoints_T/0/Point_0")!,
                        root.Child("SpawnPoints_T/1/Point_0")!
                    );
                    new PathFinder(map.Navigation).FindPath(first.Position, second.Position, path);
                    // Pairs each corner with the next and adds up the distances, so the length
                    // follows the driven route and not the straight line. A path with fewer than
                    // two corners sums to 0 and fails the lower limit.
                    var way = path.Corners.Zip(path.Corners.Skip(1), Vector3.Distance).Sum();
                    Assert.True(way / ClosingSpeed is > 8 and < 20, $"{root.Name}: the bases are {way} apart.");

                    var reach = root.Descendant("MapCornerTR")!.Position.X;
                    // Casts 24 level rays from above the middle of the map, one every 15 degrees.
                    // A direction in which nothing is hit is a gap in the border.
                    for (var degrees = 0; degrees < 360; degrees += 15)
                    {
                        var outward = Rotations.Euler(0, degrees, 0).Turn(Vectors.Forward);
                        Assert.True(Casts.Ray(Vectors.Up * 80, outward, out var wall, triggers: false), root.Name);
                        // The larger of the two coordinates measures distance on a square map
                        // centred on the origin. A hit at X 30 and Z -55 counts as 55, which must
                        // lie between 40 and the X of the corner marker.
                        Assert.InRange(MathF.Max(MathF.Abs(wall.Point.X), MathF.Abs(wall.Point.Z)), 40, reach);
                    }
                    Assert.True(
                        map.Minimap.Width > 1 && SpriteAtlas.Named("maps").Has($"Map_Selection_{root.Name}"),
                        root.Name
                    );
                    Assert.NotEmpty(root.Child("LevelObjects/Clutter")!.Children.ToArray());
                }
            )
        );

    [Theory]
    [InlineData(2), InlineData(4), InlineData(5), InlineData(7), InlineData(9), InlineData(10)]
    public void Arches_and_decks_stop_a_shell_fired_from_the_way_under_them(int number) =>
        Isolated.Run(() =>
        {
            var map = new BakedMap($"scnb_Jorvat_{number}");
            var solids = map.Build().Spawn().Child("LevelObjects/Solids")!.Children.ToArray();
            // Finds the solids that stand over a way: the ground below a solid's position must be
            // open to navigation. The ray starts 1 above that ground, so 1 is added back, and a
            // roof hit after 5 gives a headroom of 6. A miss gives 0 and is dropped.
            var roofedWays = solids
                .Select(solid => map.Ground.Heights.PointAt(solid.Position.X, solid.Position.Z))
                .Where(map.Navigation.IsOpen)
                .Select(way =>
                    Casts.Ray(way + Vectors.Up, Vectors.Up, out var roof, 30, triggers: false) ? roof.Distance + 1 : 0
                )
                .Where(headroom => headroom > 0);
            // Min throws if no roofed way was found, so a map whose arches let the ray through
            // cannot pass unnoticed.
            Assert.InRange(roofedWays.Min(), 4.5f, 20);
        });

    [Fact]
    public void The_sails_of_a_windmill_turn_and_stop_shells() =>
        Isolated.Run(() =>
        {
            var sails = new BakedMap("scnb_Jorvat_1").Build().Spawn().Descendant("Sails")!;
            Isolated.Tick();
            // A fixed place in the world where the tip is now. TipOfSail works the place out
            // afresh on each call, so the two part as the sails turn.
            var place = TipOfSail();
            Assert.True(IsShellStoppedAt(place));
            Isolated.Pass(1);
            Assert.InRange(Vector3.Distance(place, TipOfSail()), 1, 4);
            // The old place must be empty and the new one solid, which proves that the colliders
            // turn along with the sails.
            Assert.Equal((false, true), (IsShellStoppedAt(place), IsShellStoppedAt(TipOfSail())));

            Vector3 TipOfSail() => sails.ToWorldPoint(new(-0.6f, 0, 6));
            // The ray starts 2 in front of the sails' plane and runs 3 along its normal, so it
            // crosses the point and ends 1 behind it. The hit must belong to a direct child of the
            // sails, so another part of the mill does not count.
            bool IsShellStoppedAt(Vector3 point) =>
                Casts.Ray(point + sails.Up * 2, -sails.Up, out var hit, 3, triggers: false)
                && hit.Collider.SceneObject.Parent == sails;
        });

    [Fact]
    public void On_every_map_the_land_around_does_not_jut_out_of_the_ground() =>
        Isolated.Run(() =>
            OnEveryMap(
                (map, root) =>
                {
                    var (heights, land) = (map.Ground.Heights, map.Ground.Backdrop!);
                    foreach (var triangle in land.Indices.Chunk(3))
                    foreach (var (from, to) in triangle.Zip([.. triangle[1..], triangle[0]]))
                        for (float share = 0; share < 1; share += 0.125f)
                        {
                            var place = Vector3.Lerp(land.Vertices[from].Position, land.Vertices[to].Position, share);
                            // Land outside the height field is free to rise. Over the field it may
                            // stand at most 0.5 above the ground.
                            var juts =
                                heights.Covers(place.X, place.Z) && place.Y > heights.HeightAt(place.X, place.Z) + 0.5f;
                            Assert.False(juts, $"{root.Name}: {place}");
                        }
                }
            )
        );

    [Fact]
    public void On_every_map_what_is_larger_than_a_hall_makes_way_for_the_camera_in_parts() =>
        Isolated.Run(() =>
            OnEveryMap(
                (_, root) =>
                {
                    const float Hall = 19;
                    const float AboveCamera = 12;
                    var reach = root.Descendant("MapCornerTR")!.Position.X;
                    // Only placements inside the square up to the corner marker are checked. A
                    // piece 10 wide at scale 1.5 measures 15 and passes; at scale 2 it measures 20
                    // and passes only if its underside lies above 12. The underside is read from
                    // the mesh itself, without the scale.
                    foreach (var kind in root.GetBelow<SceneryRenderer>()!.Scenery.Kinds)
                    foreach (
                        var at in kind.Placements.Where(at =>
                            MathF.Max(MathF.Abs(at.Position.X), MathF.Abs(at.Position.Z)) < reach
                        )
                    )
                    {
                        var size = kind.Mesh.Bounds.Size * at.Scale;
                        Assert.True(
                            MathF.Max(size.X, size.Z) < Hall || kind.Mesh.Bounds.Min.Y > AboveCamera,
                            $"{root.Name}: {size} at {at.Position}"
                        );
                    }
                }
            )
        );

    [Fact]
    public void Long_things_lie_on_uneven_ground_without_a_gap()
    {
        var site = new MapSite(new Dunes());
        site.Design.Furnish(site);
        // Looks only at corners that the mesh has below its own zero height, moves them into the
        // world and compares them with the ground there. They may sink up to 1.2 into it but rise
        // no more than 0.25 above it, or a gap would show.
        Assert.All(
            site.Props,
            pile =>
                Assert.All(
                    pile.Prop.Mesh.Vertices.Where(vertex => vertex.Position.Y < 0),
                    vertex =>
                    {
                        var corner = Vector3.Transform(vertex.Position, pile.Placement.ToMatrix());
                        Assert.InRange(corner.Y - site.HeightAt(corner.XZ()), -1.2f, 0.25f);
                    }
                )
        );
    }

    /// <summary>
    /// Runs the check on one map after another. The first assertion keeps the tests from passing on
    /// an empty list, and the root is destroyed before the next map is spawned so that its
    /// colliders are not hit by the next map's rays.
    /// </summary>
    static void OnEveryMap(Action<BakedMap, SceneObject> check)
    {
        Assert.NotEmpty(BakedMap.SceneNames);
        foreach (var map in BakedMap.SceneNames.Select(name => new BakedMap(name)))
        {
            var root = map.Build().Spawn();
            check(map, root);
            root.DestroyNow();
        }
    }

    /// <summary>
    /// Uneven ground made of two crossed sine waves. They repeat about every 31 units along X and
    /// 57 along the other axis, and the height stays within 3.2 of zero.
    /// </summary>
    sealed class Dunes() : MapDesign(99)
    {
        public override float Height(Vector2 point) => 1.2f * MathF.Sin(point.X / 5) + 2 * MathF.Sin(point.Y / 9);

        public override void Furnish(MapSite site)
        {
            // Twenty piles run from (-70, -30) to (63, 27) while the last value grows by 25 each
            // time, so they meet the slopes of both waves in many ways.
            for (var i = 0; i < 20; i++)
                site.Put(Timber.LogPile, i * 7 - 70, i * 3 - 30, i * 25);
        }
    }
}
