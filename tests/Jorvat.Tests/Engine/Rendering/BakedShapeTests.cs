/*
 * Checks models and ground after a trip through their stored form, and the meshes built from a
 * height field. Stored writes an asset to memory and reads it back, so what is examined is what a
 * reader gets. The ground tests walk triangles in groups of three indices and compare them with
 * HeightAt, which serves as the truth.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class BakedShapeTests
{
    [Fact]
    public void A_stored_model_builds_its_tree_with_shared_parts() =>
        Run(() =>
        {
            // The node names its layer as text, so the name must be defined before Build can turn
            // it into the number 9.
            Layers.Define(9, "Parts");
            var wheel = BasicMeshes.Box(Vector3.One);
            wheel.Simpler = BasicMeshes.Quad(1, 1);
            wheel.SimplerFrom = 20;
            wheel.HiddenFrom = 80;
            var rubber = new Material
            {
                Shader = "Matte",
                MainTexture = Texture.Paint(1, 1, (_, _) => Color.Red),
                MainTextureScale = new(2, 3),
            };
            var root = new ModelNode("Cart");
            var axle = root.Add(new("Axle") { Position = new(0, 1, 0), Scale = new(2) });
            axle.Add(
                new("Left")
                {
                    Mesh = wheel,
                    Material = rubber,
                    Position = new(-1, 0, 0),
                    Tag = "Wheel",
                    Layer = "Parts",
                }
            );
            axle.Add(new("Spare") { Mesh = wheel, Active = false });

            var cart = Stored(new Model(root)).Build().Spawn();

            var (left, spare) = (cart.Child("Axle/Left")!, cart.Child("Axle/Spare")!);
            var drawn = left.Require<MeshRenderer>();
            Assert.Equal(("Wheel", 9, false), (left.Tag, left.Layer, spare.IsActive));
            // The axle stands at y = 1 with scale 2, so the wheel's offset of -1 becomes -2 and
            // its unit box 2 wide: x runs from -3 to -1 and y from 0 to 2.
            Assert.Equal(new Bounds(new(-3, 0, -1), new(-1, 2, 1)), drawn.Bounds);
            Assert.Same(drawn.Mesh, spare.Require<MeshRenderer>().Mesh);
            // The distances count from the value itself: at 19 the box with its 12 triangles, at
            // 20 the quad with 2, at 80 nothing.
            Assert.Equal(
                [12, 2, null],
                new[] { 19, 20, 80 }.Select(distance => drawn.Mesh!.AtDistance(distance)?.TriangleCount)
            );
            var material = drawn.SharedMaterial!;
            Assert.Equal(
                ("Matte", Color.Red, new Vector2(2, 3)),
                (material.Shader, material.MainTexture![0, 0], material.MainTextureScale)
            );
        });

    /// <summary>
    /// Three vertices allow the indices 0 to 2, so 3 is the smallest that points past them.
    /// </summary>
    [Fact]
    public void A_mesh_that_points_past_its_vertices_is_refused() =>
        Assert.Throws<InvalidDataException>(() => Stored(new Mesh(new Vertex[3], [0, 1, 3])));

    [Fact]
    public void The_drawn_ground_is_the_ground_that_is_driven_on()
    {
        var heights = HeightField.Generate(61, 1, (x, z) => MathF.Sin(x * 1.3f) * MathF.Cos(z * 0.7f + x));
        var ground = Stored(new Ground(heights, (_, _) => default));

        float area = 0;
        foreach (var chunk in GroundMeshes.Chunks(ground))
        foreach (var corners in chunk.Indices.Select(index => chunk.Vertices[index].Position).Chunk(3))
        {
            // Half the vertical part of the cross product is the triangle's area seen from above,
            // negative if it faces down. Summed up it must give the 61 by 61 square, so gaps,
            // overlaps and flipped faces show.
            var upwardArea = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Y / 2;
            var middle = (corners[0] + corners[1] + corners[2]) / 3;
            // Upright faces cover no ground and have no height to compare.
            if (upwardArea != 0)
                Assert.Equal(heights.HeightAt(middle.X, middle.Z), middle.Y, 0.001);
            area += upwardArea;
        }
        Assert.Equal(61 * 61, area, 0.1);
    }

    [Theory]
    [InlineData(1), InlineData(-1)]
    public void A_ridge_has_no_notches_whichever_way_it_runs(int way)
    {
        // The crest at height 4 runs along one diagonal of the cells, and way chooses which. A
        // cell split along the other diagonal would join two corners of height 2 and leave a notch
        // in its middle.
        var ridge = HeightField.Generate(20, 1, (x, z) => 4 - 2 * MathF.Abs(x - way * z));
        for (float x = -8; x < 8; x += 0.3f)
            Assert.Equal(4, ridge.HeightAt(x, way * x), 0.001f);
    }

    [Fact]
    public void Simplified_ground_knows_how_far_it_sags_below_what_casts_the_shadows_and_is_not_seen_to_err()
    {
        const float LeastErrors = 24;
        var heights = HeightField.Generate(48, 1, (x, z) => 3 * MathF.Sin(x * 0.5f) * MathF.Cos(z * 0.3f));
        // Walks the chain of simpler forms, keeping the one before each, since that one's
        // SimplerFrom tells the distance at which the form takes over.
        foreach (var chunk in GroundMeshes.Chunks(new Ground(heights, (_, _) => default)))
            for (var (finer, form) = (chunk, chunk.Simpler); form is not null; (finer, form) = (form, form.Simpler))
                foreach (var corners in form.Indices.Select(index => form.Vertices[index]).Chunk(3))
                {
                    var (a, b, c) = (corners[0].Position, corners[1].Position, corners[2].Position);
                    if (Vector3.Cross(b - a, c - a).Y <= 0)
                        continue;
                    var middle = (a + b + c) / 3;
                    var error = middle.Y - heights.HeightAt(middle.X, middle.Z);
                    // The corners carry the sag in Uv.Y. Where the middle of a triangle lies 0.4
                    // below the true ground, their average must be at least about 0.4.
                    Assert.InRange(error + corners.Average(corner => corner.Uv.Y), -0.001f, 9);
                    // The error may be a 24th of the distance from which the form is shown: 2
                    // units for a form that starts at 48.
                    Assert.InRange(MathF.Abs(error), 0, finer.SimplerFrom / LeastErrors);
                }
    }

    [Fact]
    public void The_slices_of_the_backdrop_hold_each_of_its_triangles_once_and_facing_as_it_did()
    {
        var heights = HeightField.Generate(20, 1, (x, z) => MathF.Sin(x) * z);
        // Single also demands that a ground this small comes as one chunk, which then serves as
        // the backdrop.
        var whole = GroundMeshes.Chunks(new Ground(heights, (_, _) => default)).Single();

        var slices = GroundMeshes.Backdrop(new Ground(heights, (_, _) => default) { Backdrop = whole });

        Assert.True(slices.Length > 1);
        // A triangle becomes a text of its corners in order, so a flipped one no longer matches.
        // Sorting lets the slices come in any order, while a lost or doubled triangle still shows.
        Assert.Equal(Triangles(whole).Order(), slices.SelectMany(Triangles).Order());

        static IEnumerable<string> Triangles(Mesh mesh) =>
            mesh
                .Indices.Select(index => mesh.Vertices[index].Position)
                .Chunk(3)
                .Select(corners => string.Join(' ', corners));
    }

    [Theory]
    [InlineData(-9, 0, 0), InlineData(-4, 4, 10), InlineData(9, 100, 1000)]
    public void Water_fills_the_hollows_and_runs_on_from_a_flooded_edge(float level, float reachesFrom, float reachesTo)
    {
        // The bowl is 8 deep and level from a radius of 8 outwards. At -9 no water appears, at -4
        // it reaches a radius of 4, and at 9 it covers the edge and runs far past the ground's own
        // 20.
        var bowl = HeightField.Generate(40, 1, (x, z) => MathF.Min(0, MathF.Sqrt(x * x + z * z) - 8));
        var water = GroundMeshes.Water(new Ground(bowl, (_, _) => default) { WaterLevel = level });
        Assert.InRange(water.Bounds.Max.X, reachesFrom, reachesTo);
    }

    static T Stored<T>(T asset)
        where T : class, IAsset<T>
    {
        var stream = new MemoryStream();
        asset.Write(new BinaryWriter(stream));
        // Without going back to the start, the reader would begin at the end of what was written.
        stream.Position = 0;
        return T.Read(new BinaryReader(stream));
    }
}
