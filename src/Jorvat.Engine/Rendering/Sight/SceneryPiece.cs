namespace Jorvat.Engine.Rendering;

/// <summary>One piece of scenery at its place, ready to be met by rays.</summary>
/// <param name="Owner">The renderer that gives way, or the kind that has the placement of that index.</param>
/// <param name="Sphere">Its centre and radius in the world.</param>
readonly record struct SceneryPiece(object Owner, int Index, Mesh Mesh, Matrix4x4 ToLocal, Vector4 Sphere)
{
    public static SceneryPiece Of(SceneryKind kind, int index) =>
        At(kind, index, kind.Mesh, kind.Placements[index].ToMatrix(), kind.Spheres[index]);

    public static SceneryPiece Of(MeshRenderer renderer, Mesh mesh)
    {
        var place = renderer.SceneObject;
        var centre = place.ToWorldPoint(mesh.Bounds.Center);
        var radius = (mesh.Bounds.HalfSize * place.Scale).Length();
        return At(renderer, 0, mesh, place.WorldMatrix, new Vector4(centre, radius));
    }

    /// <summary>Whether its triangles cross the first share of a way.</summary>
    public bool Crosses(Vector3 from, Vector3 way, float share) =>
        Mesh.Surface.CastRay(
            Vector3.Transform(from, ToLocal),
            Vector3.TransformNormal(way, ToLocal),
            share,
            out _,
            out _
        );

    /// <summary>Whether both are sections of one wall. Those run along their z.</summary>
    public bool IsInLineWith(in SceneryPiece other)
    {
        if (!ReferenceEquals(Owner, other.Owner) || Mesh.Bounds.Size.Z < Mesh.Bounds.Size.X * 2)
            return false;
        var offset = Vector3.Transform(other.Sphere.AsVector3(), ToLocal) - Mesh.Bounds.Center;
        return MathF.Abs(offset.X) < Mesh.Bounds.HalfSize.X;
    }

    public bool Encloses(Vector3 point) => Mesh.Surface.Encloses(Vector3.Transform(point, ToLocal));

    static SceneryPiece At(object owner, int index, Mesh mesh, in Matrix4x4 pose, Vector4 sphere)
    {
        Matrix4x4.Invert(pose, out var toLocal);
        return new(owner, index, mesh, toLocal, sphere);
    }
}
