using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>
/// Gives its object a shape that queries find and bodies bump into. It belongs to the nearest body
/// on or above its object; without one it is scenery. Layer and tag are those of its own object.
/// </summary>
public abstract class Collider : Component
{
    static int lastId;

    Body? body;
    bool isReshaped = true;

    /// <summary>The pose within the body at the time of joining it.</summary>
    RigidPose restPose;

    /// <summary>A trigger stops nothing; it reports what overlaps it.</summary>
    public bool IsTrigger
    {
        get;
        set => Reshape(ref field, value);
    }

    public Body? Body => SceneObject.NearestBody;

    /// <summary>The world box as of this moment; it needs no physics step.</summary>
    public Bounds Bounds => Surface is null || IsStale ? ShapeAt(ScenePose).Bounds : Surface.Bounds;

    internal int Id { get; } = ++lastId;
    internal ColliderProxy? Proxy { get; set; }
    internal bool IsStale { get; set; }

    /// <summary>The body as of the latest <see cref="Place"/>.</summary>
    internal Body? Carrier => body;
    internal bool IsDynamic => body is { IsKinematic: false };

    /// <summary>Where the object is drawn: what queries and triggers meet.</summary>
    internal ConvexShape Shape { get; private set; }

    /// <summary>Takes the place of <see cref="Shape"/> for scenery that is not convex.</summary>
    internal FacetSurface? Surface { get; private set; }

    /// <summary>What contacts meet. On a dynamic body it stays at rest, so tilting or turning a part pushes nothing.</summary>
    internal ConvexShape SolidShape => IsDynamic ? Shape with { Pose = body!.Pose.ToWorld(restPose) } : Shape;
    internal ConvexShape ShapeInBody => Shape with { Pose = restPose };

    RigidPose ScenePose => new(SceneObject.Position, SceneObject.Rotation);

    protected override void OnEnabled()
    {
        SceneObject.Attach(this);
        Place();
        MarkStale();
    }

    protected override void OnDisabled()
    {
        SceneObject.Detach(this);
        Join(null);
        ColliderIndex.Remove(this);
    }

    internal void MarkStale()
    {
        if (IsRunning)
            ColliderIndex.MarkStale(this);
    }

    /// <summary>Takes over the object's pose. False when that is no finite pose, and the shape stays where it was.</summary>
    internal bool Place()
    {
        var pose = ScenePose;
        var shape = ShapeAt(pose);
        if (!pose.IsFinite || !float.IsFinite(shape.Bounds.Size.LengthSquared() + shape.Middle.LengthSquared()))
            return false;
        var isResized = Vector3.Distance(shape.Scale, Shape.Scale) + MathF.Abs(shape.Radius - Shape.Radius) > 0.001f;
        if (isReshaped || shape != Shape || Body != body)
            Surface = Body is null ? SurfaceAt(pose) : null;
        Shape = shape;
        if (isReshaped || isResized || !ReferenceEquals(Body, body))
            Join(Body);
        isReshaped = false;
        return true;
    }

    internal bool Overlaps(in ConvexShape shape) =>
        Surface is null ? ShapeMaths.Overlap(shape, Shape) : ShapeMaths.Overlap(shape, Surface);

    private protected abstract ConvexShape ShapeAt(in RigidPose pose);

    private protected virtual FacetSurface? SurfaceAt(in RigidPose pose) => null;

    private protected void Reshape<T>(ref T setting, T value)
    {
        setting = value;
        isReshaped = true;
        MarkStale();
    }

    void Join(Body? carrier)
    {
        if (!ReferenceEquals(carrier, body))
        {
            body?.Colliders.Remove(this);
            carrier?.Colliders.Add(this);
        }
        body?.MarkShapeChanged();
        body = carrier;
        if (body is null)
            return;
        restPose = body.ScenePose.ToLocal(Shape.Pose);
        body.MarkShapeChanged();
    }
}
