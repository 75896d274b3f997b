using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>
/// Makes its object, with the colliders on and below it, one rigid thing. A dynamic body moves its object; a kinematic
/// one is moved by whoever writes the object's pose. Writing the pose of a dynamic body teleports it.
/// </summary>
public sealed partial class Body : Component
{
    Vector3 velocity;
    Vector3 angularVelocity;
    Vector3 acceleration;
    Vector3? centerOfMass;

    /// <summary>A body comes to rest when it turns kinematic.</summary>
    public bool IsKinematic
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                Halt();
            MarkCollidersStale();
        }
    }

    /// <summary>Keeps a fast body from passing through thin things.</summary>
    public bool IsContinuous { get; set; }

    /// <summary>Draws the object between its last two steps. Physics hooks always see the true pose.</summary>
    public bool IsInterpolated { get; set; }
    public bool UsesGravity { get; set; } = true;

    /// <summary>The grip on what the body stands on. Walls and cliffs have none, so bodies slide along them.</summary>
    public float Friction { get; set; } = 0.6f;

    /// <summary>Decides who shoves whom. Ratios are eased: a thousand times the mass shoves ten times as hard.</summary>
    public float Mass
    {
        get;
        set
        {
            if (Accepts(value is > 0 and < float.MaxValue, "mass"))
                field = value;
            MarkShapeChanged();
        }
    } = 1;

    /// <summary>From the object's position along its own axes. Until it is set: the middle of the solid colliders.</summary>
    public Vector3 CenterOfMass
    {
        get => centerOfMass ?? SolidBounds().Center;
        set
        {
            if (Accepts(value, "centre of mass"))
                centerOfMass = value;
            MarkShapeChanged();
        }
    }

    public Vector3 Velocity
    {
        get => velocity;
        set
        {
            if (Accepts(value, "velocity"))
            {
                velocity = value;
                isDriven = true;
            }
        }
    }

    /// <summary>Radians per second about the world's axes; positive about y turns to the right.</summary>
    public Vector3 AngularVelocity
    {
        get => angularVelocity;
        set => angularVelocity = Accepts(value, "angular velocity") ? value : angularVelocity;
    }

    internal List<Collider> Colliders { get; } = [];

    /// <summary>Acts during the coming step, whatever the mass.</summary>
    public void AddAcceleration(Vector3 value)
    {
        if (Accepts(value, "acceleration") && !IsKinematic)
            acceleration += value;
    }

    protected override void OnEnabled()
    {
        Pose = previousPose = ScenePose.IsFinite ? ScenePose : Pose;
        shown = LocalScenePose;
        SceneObject.Carry(this);
        Simulation.Add(this);
    }

    protected override void OnDisabled()
    {
        Halt();
        SceneObject.Carry(null);
        Simulation.Remove(this);
    }

    void Halt()
    {
        velocity = angularVelocity = acceleration = default;
        previousPose = Pose;
        LeaveSolver();
    }

    void MarkCollidersStale()
    {
        foreach (var collider in Colliders)
            collider.MarkStale();
    }

    bool Accepts(Vector3 value, string what) => Accepts(float.IsFinite(value.LengthSquared()), what);

    bool Accepts(bool isSound, string what)
    {
        if (!isSound)
            Log.Warning($"{this} refused an impossible {what}.", this);
        return isSound;
    }
}
