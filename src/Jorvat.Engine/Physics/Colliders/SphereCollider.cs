namespace Jorvat.Engine.Physics;

/// <summary>A sphere, given in its object's own space; it grows with the largest of the object's scales.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center
    {
        get;
        set => Reshape(ref field, value);
    }

    public float Radius
    {
        get;
        set => Reshape(ref field, value);
    } = 0.5f;

    private protected override ConvexShape ShapeAt(in RigidPose pose)
    {
        var scale = SceneObject.Scale;
        var reach = Vector3.Abs(scale * Radius);
        return ConvexShape.Sphere(pose.ToWorld(Center * scale), MathF.Max(reach.X, MathF.Max(reach.Y, reach.Z)));
    }
}
