using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Photography;

/// <summary>A mesh set up for a picture. The tint multiplies its painted and leafy faces.</summary>
public sealed record Exhibit(Mesh Mesh, Matrix4x4 Pose, Vector3 Tint)
{
    /// <summary>The solid meshes of a model's active nodes.</summary>
    public static IEnumerable<Exhibit> Of(ModelNode node, Matrix4x4 parent)
    {
        if (!node.Active)
            return [];
        var pose = new Placement(node.Position, node.Rotation, node.Scale, Vector3.One).ToMatrix() * parent;
        var below = node.Children.SelectMany(child => Of(child, pose));
        if (node.Mesh is null || node.Material is { Shading: not Shading.Lit })
            return below;
        var tint = node.Material?.Color is { } paint ? new Vector3(paint.R, paint.G, paint.B) : Vector3.One;
        return below.Prepend(new Exhibit(node.Mesh, pose, tint));
    }
}
