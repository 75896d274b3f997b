/*
 * Tests finding ways on three levels: PathFinder on a baked grid, the baking itself, and Navigator
 * with a spawned surface and obstacles that change. StepsBetween is a plain search of the cells
 * that serves as an independent judge of whether a goal can be reached and how far it is. IsClear
 * samples each leg of a path against the same grid, and Stored first sends that grid through its
 * written form, so reading and writing are covered too.
 */
using Jorvat.Playtest.Proving;

namespace Jorvat.Tests.Engine;

public class NavigationTests
{
    [Fact]
    public void Random_paths_agree_with_a_search_of_the_cells_and_cross_no_closed_one()
    {
        var ground = ProvingGround.Hills();
        // The fixed seed makes each run the same. Boxes and points draw from this one source in
        // turn, so an extra draw shifts all that follow.
        var random = new Random(7);
        var grid = Stored(
            NavigationGrid.Bake(ground, [.. ProvingGround.Boxes(ground, 300, random), .. ProvingGround.Fence(35)])
        );
        // One finder and one path serve all 400 searches, so anything left over from an earlier
        // search would show in a later one.
        var finder = new PathFinder(grid);
        var path = new NavigationPath();
        var complete = 0;
        for (var i = 0; i < 400; i++)
        {
            var (from, to) = (OpenPoint(), OpenPoint());
            var steps = StepsBetween(grid, from, to);
            // A goal that cannot be reached still gives a path, marked as partial, which starts at
            // the given point and crosses no closed cell.
            Assert.Equal(steps is null ? PathStatus.Partial : PathStatus.Complete, finder.FindPath(from, to, path));
            Assert.Equal(from, path.Corners[0]);
            var legs = path.Corners.Zip(path.Corners.Skip(1)).ToList();
            Assert.All(legs, leg => Assert.True(IsClear(grid, leg.First, leg.Second), $"{leg} crosses a closed cell."));
            if (steps is null)
                continue;
            complete++;
            Assert.InRange(Vector3.Distance(to, path.Corners[^1]), 0, 0.05f);
            // The search counts steps along the four sides of a cell, so a diagonal costs it two.
            // The path, measured flat, may exceed that count by 15 percent and 2 units: 100 steps
            // allow 117.
            Assert.InRange(
                legs.Sum(leg => ((leg.First - leg.Second) with { Y = 0 }).Length()),
                0,
                steps.Value * 1.15f + 2
            );
        }
        // Makes sure that the map yields plenty of both outcomes, or one half of the checks would
        // hardly run.
        Assert.InRange(complete, 200, 380);

        // Draws again until the point lies on an open cell.
        Vector3 OpenPoint() =>
            ProvingGround.AnyPoint(ground, random) is var point && grid.IsOpen(point) ? point : OpenPoint();
    }

    /// <summary>
    /// A place is closed not only where something stands but also too near to it: 1 from the wall's
    /// face is closed and 3 is open. The same goes for the foot of the cliff, the forbidden strip
    /// and the edge of the ground, each within 1 of the tested place.
    /// </summary>
    [Theory]
    [InlineData(0, 1.5f, false), InlineData(0, 2.5f + 1, true)]
    [
        InlineData(10, 0, true),
        InlineData(20, 0, true),
        InlineData(-29, 0, false),
        InlineData(0, -21, false),
        InlineData(0, 39.5f, false)
    ]
    public void Baking_closes_what_a_hull_cannot_pass(float x, float z, bool isOpen)
    {
        // Flat up to x = -30 and then rising one for one, a slope of 45 degrees.
        var cliff = HeightField.Generate(80, 2, (along, _) => MathF.Max(0, -30 - along));
        // The turn of 90 degrees lays the long side of 6 along x, so towards z the wall reaches
        // only 0.5.
        Footprint wall = new(new(0, 1, 0), new(1, 2, 6), Yaw: 90);
        // It stands 0.04 above the ground, low enough to step over.
        Footprint kerb = new(new(10, 0, 0), new(4, 0.08f, 4));
        // Its underside is at 5 - 1 = 4, high enough to walk beneath.
        Footprint arch = new(new(20, 5, 0), new(4, 2, 4));
        var grid = NavigationGrid.Bake(cliff, [wall, kerb, arch], new() { IsForbidden = point => point.Z < -22 });
        Assert.Equal(isOpen, grid.IsOpen(new Vector3(x, 0, z)));
    }

    [Fact]
    public void Obstacles_cut_while_they_are_on_except_for_the_askers_own() =>
        Isolated.Run(() =>
        {
            var path = new NavigationPath();
            var goal = new Vector3(40, 0, 0);
            var walkable = 1 << Navigator.AreaByName("Walkable");
            // There is no surface yet, so the answer is invalid and not an error.
            Assert.Equal(PathStatus.Invalid, Ask(goal));
            SceneObject
                .Create("Map")
                .Add(new NavigationSurface { grid = NavigationGrid.Bake(ProvingGround.Plain(), []) });
            Obstacle(new(Vector3.Zero, new(30)));
            // The start lies inside the obstacle just made, which counts as the asker's own and
            // must not block. Ask runs before the corners are counted, as a tuple is evaluated
            // from left to right.
            Assert.Equal((PathStatus.Complete, 2), (Ask(goal), path.Corners.Count));

            // ToList matters: without it each look at the ring would spawn the obstacles anew.
            var ring = ProvingGround.Fence(25).Select(Obstacle).ToList();
            Assert.Equal(PathStatus.Partial, Ask(goal));
            Assert.InRange(path.Corners[^1].X, 20, 23);
            ring[0].Enabled = false;
            Assert.Equal(PathStatus.Complete, Ask(goal));
            // Switching off one side opens a way round, through the gap beyond z = 25.
            Assert.Contains(path.Corners, corner => corner.Z > 25);
            // The side between start and goal moves off, so the straight line of two corners is
            // free again.
            ring[1].SceneObject.Position = new(-70, 0, 0);
            Assert.Equal((PathStatus.Complete, 2), (Ask(goal), path.Corners.Count));

            // The nearest open place is 32 away and within the 60 allowed; from 170 it would be
            // 72. With the walkable area masked out, nothing is found at all.
            Assert.True(Navigator.TryFindNearest(new(130, 0, 0), 60, walkable, out var nearest));
            Assert.Equal(98, nearest.X, tolerance: 0.1);
            Assert.False(Navigator.TryFindNearest(new(170, 0, 0), 60, walkable, out _));
            Assert.False(Navigator.TryFindNearest(goal, 60, ~walkable, out _));
            // An invalid answer must also empty the path, which still holds the corners of the
            // last one.
            Assert.Equal((PathStatus.Invalid, 0), (Ask(new(170, 0, 0)), path.Corners.Count));
            Assert.Equal(PathStatus.Invalid, Ask(Vector3.NaN));

            PathStatus Ask(Vector3 to) => Navigator.FindPath(Vector3.Zero, to, walkable, path);
        });

    static NavigationObstacle Obstacle(Footprint box) =>
        new SceneObject("Obstacle") { Position = box.Center, Angles = new(0, box.Yaw, 0) }
            .Spawn()
            .Add(new NavigationObstacle { Size = box.Size });

    static NavigationGrid Stored(NavigationGrid grid)
    {
        using var bytes = new MemoryStream();
        grid.Write(new BinaryWriter(bytes));
        // Reading starts where the stream stands, so it has to go back to the beginning.
        bytes.Position = 0;
        return NavigationGrid.Read(new BinaryReader(bytes));
    }

    /// <summary>A leg may run along the edge of a closed cell.</summary>
    static bool IsClear(NavigationGrid grid, Vector3 from, Vector3 to)
    {
        // One nudge into each of the four quarters around a point: on an edge or corner between
        // cells, at least one of them falls into the open neighbour if there is one.
        Vector3[] nudges =
        [
            new(0.002f, 0, 0.001f),
            new(-0.002f, 0, -0.001f),
            new(0.001f, 0, -0.002f),
            new(-0.001f, 0, 0.002f),
        ];
        // Ten samples for each unit of length; the added one keeps a leg of no length from
        // dividing by zero.
        var samples = (int)(Vector3.Distance(from, to) * 10) + 1;
        return Enumerable
            .Range(0, samples + 1)
            .All(i => nudges.Any(nudge => grid.IsOpen(Vector3.Lerp(from, to, (float)i / samples) + nudge)));
    }

    /// <summary>
    /// Searches breadth first, so the first arrival has the fewest steps. Returns null when the
    /// queue runs dry before the goal is reached.
    /// </summary>
    static int? StepsBetween(NavigationGrid grid, Vector3 from, Vector3 to)
    {
        var (start, goal) = (grid.ToCells(from), grid.ToCells(to));
        var isSeen = new bool[grid.CellsX, grid.CellsZ];
        var queue = new Queue<(int X, int Z, int Steps)>([((int)start.X, (int)start.Y, 0)]);
        (int X, int Z)[] ways = [(1, 0), (-1, 0), (0, 1), (0, -1)];
        while (queue.TryDequeue(out var cell))
        {
            // The order counts: IsOpen has to turn down cells outside the grid before isSeen is
            // indexed with them. A cell can be queued by several neighbours and is dropped here
            // from the second time on.
            if (!grid.IsOpen(cell.X, cell.Z) || isSeen[cell.X, cell.Z])
                continue;
            if (cell.X == (int)goal.X && cell.Z == (int)goal.Y)
                return cell.Steps;
            isSeen[cell.X, cell.Z] = true;
            foreach (var way in ways)
                queue.Enqueue((cell.X + way.X, cell.Z + way.Z, cell.Steps + 1));
        }
        return null;
    }
}
