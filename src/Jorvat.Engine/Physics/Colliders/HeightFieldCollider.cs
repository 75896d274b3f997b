namespace Jorvat.Engine.Physics;

/// <summary>The ground. It follows its object's position, but neither its rotation nor its scale.</summary>
public sealed class HeightFieldCollider : Collider
{
    public required HeightField Heights
    {
        get;
        set => Reshape(ref field, value);
    }

    private protected override ConvexShape ShapeAt(in RigidPose pose)
    {
        var bounds = new GroundSurface(Heights, pose.Position).Bounds;
        return new ConvexShape(new RigidPose(bounds.Center, Quaternion.Identity), bounds.Size / 2);
    }

    private protected override FacetSurface SurfaceAt(in RigidPose pose) => new GroundSurface(Heights, pose.Position);
}
