using Jorvat.Game.Battle;

namespace Jorvat.Scenes.Battle;

/// <summary>The fence of light that shows where a map ends.</summary>
static class OutlineGrid
{
    const float MeshSide = 3;

    /// <summary>In meshes of the net, from the ground; it fades on its way up, and stands a little in the ground.</summary>
    const float Top = 3;
    const float Bottom = -0.3f;

    /// <summary>As fine as the ground that it follows.</summary>
    const float Step = 2;

    public static MeshRenderer Around(SceneObject borders, Ground ground)
    {
        var fieldTag = Tag.Items[Tag.Key.OutOfMapCollider];
        var reach = borders.Children.ToArray().Single(border => border.Tag == fieldTag).LocalScale.XZ() / 2;
        List<Vertex> vertices = [];
        List<int> indices = [];
        Vector2[] corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];
        for (var side = 0; side < corners.Length; side++)
            AddSide(corners[side] * reach, corners[(side + 1) % corners.Length] * reach);
        var mesh = new Mesh([.. vertices], [.. indices]);
        mesh.Bounds = SizedFor(reach, mesh.Bounds);
        return new MeshRenderer
        {
            Mesh = mesh,
            SharedMaterial = new Material(Shading.Barrier) { Name = "OutlineGrid", Color = new(0.42f, 0.92f, 1) },
            Enabled = false,
        };

        void AddSide(Vector2 from, Vector2 to)
        {
            var length = Vector2.Distance(from, to);
            var steps = (int)MathF.Ceiling(length / Step);
            for (var i = 0; i <= steps; i++)
            {
                var point = Vector2.Lerp(from, to, (float)i / steps);
                var foot = ground.Heights.PointAt(point.X, point.Y);
                foot.Y = MathF.Max(foot.Y, ground.WaterLevel);
                foreach (var (height, opacity) in ((float, float)[])[(Bottom, 1), (Top, 0)])
                    vertices.Add(
                        new()
                        {
                            Position = foot + Vectors.Up * height * MeshSide,
                            Color = new(1, 1, 1, opacity),
                            Uv = new(MathF.Round(length / MeshSide) * i / steps, height),
                        }
                    );
                var last = vertices.Count - 1;
                if (i > 0)
                    indices.AddRange(last - 3, last - 2, last, last - 3, last, last - 1);
            }
        }
    }

    /// <summary>
    /// The map reads off the box's width when to show the grid: here on the last third of the way to the nearest side, and
    /// in full before the tank gets there.
    /// </summary>
    static Bounds SizedFor(Vector2 reach, Bounds drawn)
    {
        var width = Map.GridMargin + MathF.Min(reach.X, reach.Y) * 0.75f;
        return new(drawn.Min with { X = -width }, drawn.Max with { X = width });
    }
}
