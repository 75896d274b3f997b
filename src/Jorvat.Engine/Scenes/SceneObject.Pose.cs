/*
 * Stores an object's pose relative to its parent and works out the world pose only when it is
 * read. Each local setter calls InvalidatePose, which marks the object and all below it stale;
 * Resolved then computes the world values from the parent's, resolving stale ancestors on the way.
 * World setters convert their value through the parent's current pose and store it as a local one.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Scenes;

public sealed partial class SceneObject
{
    Vector3 worldPosition;
    Quaternion worldRotation;
    Vector3 worldScale;
    bool poseIsStale = true;

    public Vector3 LocalPosition
    {
        get;
        set
        {
            field = value;
            InvalidatePose();
        }
    }

    /// <summary>
    /// A zero quaternion, which is the default value, becomes the identity, since normalising it
    /// would divide by a zero length.
    /// </summary>
    public Quaternion LocalRotation
    {
        get;
        set
        {
            // Rotations are multiplied up frame after frame, and rounding would slowly turn them into a scaling.
            field =
                value == default ? Quaternion.Identity : Quaternion.Normalize(value);
            InvalidatePose();
        }
    } = Quaternion.Identity;

    public Vector3 LocalScale
    {
        get;
        set
        {
            field = value;
            InvalidatePose();
        }
    } = Vector3.One;

    public Vector3 Position
    {
        get => Resolved().worldPosition;
        set => LocalPosition = Parent?.ToLocalPoint(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Resolved().worldRotation;
        // World rotation is parent times local, so the parent's inverse goes on the left to cancel
        // it.
        set => LocalRotation = Parent is null ? value : Parent.Rotation.Inverse() * value;
    }

    /// <summary>The scales of all ancestors multiplied axis by axis: objects are never sheared.</summary>
    public Vector3 Scale
    {
        get => Resolved().worldScale;
        set => LocalScale = Parent is null ? value : Unscale(value, Parent.Scale);
    }

    /// <summary>Pitch, yaw and roll in degrees, read as 0..360.</summary>
    public Vector3 Angles
    {
        get => Rotation.ToEuler();
        set => Rotation = Rotations.Euler(value);
    }

    public Vector3 LocalAngles
    {
        get => LocalRotation.ToEuler();
        set => LocalRotation = Rotations.Euler(value);
    }

    public Vector3 Right => Rotation.Turn(Vectors.Right);

    public Vector3 Up
    {
        get => Rotation.Turn(Vectors.Up);
        // Built from the up axis alone, so the former heading is not kept.
        set => Rotation = Rotations.Between(Vectors.Up, value);
    }

    public Vector3 Forward
    {
        get => Rotation.Turn(Vectors.Forward);
        set => Rotation = Rotations.Look(value);
    }

    /// <summary>
    /// With row vectors this scales, then rotates, then moves, the same order as ToWorldPoint.
    /// </summary>
    public Matrix4x4 WorldMatrix =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) with { Translation = Position };

    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    /// <summary>
    /// With position (5, 0, 0), scale 2 and no rotation, local (1, 0, 0) becomes (7, 0, 0);
    /// ToLocalPoint undoes the steps in reverse order.
    /// </summary>
    public Vector3 ToWorldPoint(Vector3 local) => Position + Rotation.Turn(local * Scale);

    public Vector3 ToLocalPoint(Vector3 world) => Unscale(ToLocalDirection(world - Position), Scale);

    public Vector3 ToWorldDirection(Vector3 local) => Rotation.Turn(local);

    public Vector3 ToLocalDirection(Vector3 world) => Rotation.Inverse().Turn(world);

    /// <summary>Turns about the object's own axes.</summary>
    public void Turn(float pitch, float yaw, float roll) => LocalRotation *= Rotations.Euler(pitch, yaw, roll);

    public void Turn(Vector3 ownAxis, float degrees) => LocalRotation *= Rotations.About(ownAxis, degrees);

    public void LookAt(Vector3 point, Vector3? up = null) =>
        Rotation = Rotations.Look(point - Position, up ?? Vectors.Up);

    /// <summary>
    /// An axis with scale 0 gives 0 instead of infinity or NaN: (6, 4, 5) by (2, 0, 1) is (3, 0,
    /// 5).
    /// </summary>
    static Vector3 Unscale(Vector3 value, Vector3 scale) =>
        Vector3.ConditionalSelect(Vector3.Equals(scale, Vector3.Zero), Vector3.Zero, value / scale);

    SceneObject Resolved()
    {
        if (!poseIsStale)
            return this;
        (worldPosition, worldRotation, worldScale) = Parent is null
            ? (LocalPosition, LocalRotation, LocalScale)
            : (Parent.ToWorldPoint(LocalPosition), Parent.Rotation * LocalRotation, Parent.Scale * LocalScale);
        poseIsStale = false;
        return this;
    }

    void InvalidatePose()
    {
        // Resolving a child resolves its parent first, so everything below a stale object is stale
        // too and the walk can stop here.
        if (poseIsStale)
            return;
        poseIsStale = true;
        MarkCollidersStale();
        foreach (var child in children)
            child.InvalidatePose();
    }
}
