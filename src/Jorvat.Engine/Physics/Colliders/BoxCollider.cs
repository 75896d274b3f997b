/*
 * Describes a box by centre and size; both setters go through Reshape, which marks the collider
 * stale so that its shape is taken anew.
 */
namespace Jorvat.Engine.Physics;

/// <summary>A box, given in its object's own space.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center
    {
        get;
        set => Reshape(ref field, value);
    }

    public Vector3 Size
    {
        get;
        set => Reshape(ref field, value);
    } = Vector3.One;

    private protected override ConvexShape ShapeAt(in RigidPose pose)
    {
        var scale = SceneObject.Scale;
        // Abs keeps the half extents from going negative under a mirroring scale.
        return new ConvexShape(pose with { Position = pose.ToWorld(Center * scale) }, Vector3.Abs(Size * scale) / 2);
    }
}
