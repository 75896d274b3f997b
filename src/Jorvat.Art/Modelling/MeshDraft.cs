using System.Runtime.InteropServices;

namespace Jorvat.Art.Modelling;

/// <summary>A flat-shaded mesh in the making: choose an ink, add solids, then shade and finish it.</summary>
public sealed partial class MeshDraft
{
    readonly List<DraftVertex> vertices = [];
    readonly List<int> indices = [];
    Matrix4x4 pose = Matrix4x4.Identity;
    bool mirrored;
    Vector3 colour = Vector3.One;
    Coat coat;

    public Span<DraftVertex> Vertices => CollectionsMarshal.AsSpan(vertices);
    public ReadOnlySpan<int> Indices => CollectionsMarshal.AsSpan(indices);
    public Vector3 Min => vertices.Aggregate(new Vector3(float.MaxValue), (min, v) => Vector3.Min(min, v.Position));
    public Vector3 Max => vertices.Aggregate(new Vector3(float.MinValue), (max, v) => Vector3.Max(max, v.Position));

    public MeshDraft Ink(uint rgb, Coat with = Coat.Matte) => Ink(Pigments.Rgb(rgb), with);

    public MeshDraft Ink(Vector3 rgb, Coat with = Coat.Matte)
    {
        colour = rgb;
        coat = with;
        return this;
    }

    public MeshDraft Metal(uint rgb = Pigments.Steel) => Ink(rgb, Coat.Metal);

    public MeshDraft Paint(uint rgb = Pigments.Hull) => Ink(rgb, Coat.Paint);

    public MeshDraft Glow(uint rgb) => Ink(rgb, Coat.Glow);

    /// <summary>Adds parts in a frame of their own.</summary>
    public MeshDraft Within(Matrix4x4 frame, Action add)
    {
        var outer = (pose, mirrored);
        pose = frame * pose;
        mirrored = pose.GetDeterminant() < 0;
        add();
        (pose, mirrored) = outer;
        return this;
    }

    /// <summary>Adds parts on the right and their mirror image on the left.</summary>
    public MeshDraft BothSides(Action add)
    {
        add();
        return Within(Matrix4x4.CreateScale(-1, 1, 1), add);
    }

    /// <summary>Adds parts several times, evenly turned about an axis through the origin.</summary>
    public MeshDraft Around(Vector3 axis, int times, Action add)
    {
        for (var i = 0; i < times; i++)
            Within(Matrix4x4.CreateFromAxisAngle(axis, i * MathF.Tau / times), add);
        return this;
    }

    public MeshDraft Triangle(Vector3 a, Vector3 b, Vector3 c, float light = 1) => Face([a, b, c], light);

    public MeshDraft Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float light = 1) => Face([a, b, c, d], light);

    /// <summary>Adds a convex face whose corners run clockwise as seen from outside.</summary>
    public MeshDraft Face(ReadOnlySpan<Vector3> corners, float light = 1)
    {
        Span<Vector3> placed = stackalloc Vector3[corners.Length];
        for (var i = 0; i < placed.Length; i++)
            placed[mirrored ? placed.Length - 1 - i : i] = Vector3.Transform(corners[i], pose);
        var normal = AreaVector(placed);
        if (normal.LengthSquared() < 1e-14f)
            return this;

        var first = vertices.Count;
        foreach (var corner in placed)
            vertices.Add(new(corner, Vector3.Normalize(normal), Vector3.Min(colour * light, Vector3.One), coat));
        AddFan(first);
        return this;
    }

    public MeshDraft Add(MeshDraft part) => Add(part, Matrix4x4.Identity);

    /// <summary>Adds a copy of a finished part, with its own inks and shading.</summary>
    public MeshDraft Add(MeshDraft part, Matrix4x4 frame)
    {
        frame *= pose;
        Matrix4x4.Invert(frame, out var inverse);
        var normalFrame = Matrix4x4.Transpose(inverse);
        var first = vertices.Count;
        foreach (var vertex in part.vertices)
            vertices.Add(
                vertex with
                {
                    Position = Vector3.Transform(vertex.Position, frame),
                    Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, normalFrame)),
                    Motion = Vector3.TransformNormal(vertex.Motion, frame),
                }
            );
        var triangles = frame.GetDeterminant() < 0 ? Enumerable.Reverse(part.indices) : part.indices;
        indices.AddRange(triangles.Select(index => index + first));
        solids.AddRange(part.solids.Select(solid => (solid.First + first, solid.End + first)));
        return this;
    }

    /// <summary>Rewrites every vertex from the given one on.</summary>
    public MeshDraft Change(Func<DraftVertex, DraftVertex> change, int from = 0)
    {
        foreach (ref var vertex in Vertices[from..])
            vertex = change(vertex);
        return this;
    }

    static Vector3 AreaVector(ReadOnlySpan<Vector3> corners)
    {
        var sum = Vector3.Zero;
        for (var i = 2; i < corners.Length; i++)
            sum += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        return sum;
    }

    /// <summary>Fills the convex face whose corners are the last vertices, from the given one on.</summary>
    void AddFan(int first)
    {
        for (var corner = first + 2; corner < vertices.Count; corner++)
            indices.AddRange([first, corner - 1, corner]);
    }
}
