using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

// Carries the pose between the scene and the solver, whose body sits at the centre of mass.
public sealed partial class Body
{
    /// <summary>Radians per second; faster spins outrun the contacts of a step.</summary>
    const float FastestSpin = 12;

    RigidPose previousPose;

    /// <summary>What the body last gave its object. Anything else found there was written by the game.</summary>
    RigidPose shown;
    Vector3 pivot;
    bool isShapeChanged;
    bool isTeleported;
    bool isAgainstWall;
    Vector3 wallSum;

    /// <summary>The game has written the velocity since the last step.</summary>
    bool isDriven;
    bool isBetweenSteps;

    internal RigidPose Pose { get; private set; } = new(Vector3.Zero, Quaternion.Identity);
    internal RigidPose ScenePose => new(SceneObject.Position, SceneObject.Rotation);

    /// <summary>Exists only while the body is dynamic.</summary>
    internal RigidBody? Solved { get; private set; }

    /// <summary>The mean direction of the walls and the bodies no lighter than itself that barred it in the last step.</summary>
    public Vector3? TowardWall => wallSum == Vector3.Zero ? null : wallSum.Normalized();

    internal Vector3 Up => Pose.Rotation.Turn(Vector3.UnitY);
    internal Vector3 WorldCenterOfMass => Pose.ToWorld(pivot);

    RigidPose LocalScenePose => new(SceneObject.LocalPosition, SceneObject.LocalRotation);

    internal void MarkShapeChanged() => isShapeChanged = true;

    internal void MeetWall(Vector3 toward, Body? wall)
    {
        isAgainstWall = true;
        if (wall is null || wall.Mass >= Mass)
            wallSum += toward;
    }

    internal Vector3 VelocityAt(Vector3 point) => velocity + Vector3.Cross(angularVelocity, point - WorldCenterOfMass);

    /// <summary>Gives the object its pose that far through the latest step, unless the game has moved it since.</summary>
    internal void Show(float share)
    {
        if (IsKinematic || LocalScenePose != shown)
            AdoptScenePose();
        var wasBetweenSteps = isBetweenSteps;
        isBetweenSteps = share < 1 && IsInterpolated && previousPose != Pose;
        if (isBetweenSteps)
            Write(RigidPose.Blend(previousPose, Pose, share));
        else if (wasBetweenSteps)
            Write(Pose);
    }

    internal void BeginStep(float seconds)
    {
        if (IsKinematic)
            return;
        if (Solved is null)
        {
            Solved = ContactSolver.AddBody();
            isShapeChanged = true;
        }
        if (isShapeChanged)
            SpreadMass(Solved);
        if (isShapeChanged || isTeleported)
        {
            Solved.Position = WorldCenterOfMass;
            Solved.Orientation = Pose.Rotation;
        }
        if (isDriven && isAgainstWall)
            Walls.HoldDown(Up, ref velocity, ref angularVelocity);
        isShapeChanged = isTeleported = isDriven = isAgainstWall = false;
        wallSum = default;
        velocity += (UsesGravity ? acceleration + Simulation.Gravity : acceleration) * seconds;
        angularVelocity *= FastestSpin / MathF.Max(FastestSpin, angularVelocity.Length());
        acceleration = default;
        Solved.Velocity = velocity;
        Solved.AngularVelocity = angularVelocity;
    }

    internal void EndStep()
    {
        if (Solved is null)
            return;
        Quaternion rotation = Solved.Orientation;
        var pose = new RigidPose((Vector3)Solved.Position - Vector3.Transform(pivot, rotation), rotation);
        if (!Accepts(pose.IsFinite, "motion"))
        {
            Halt();
            return;
        }
        (previousPose, Pose) = (Pose, pose);
        (velocity, angularVelocity) = (Solved.Velocity, Solved.AngularVelocity);
        if (previousPose != Pose)
            Write(Pose);
    }

    void AdoptScenePose()
    {
        if (!Accepts(ScenePose.IsFinite, "pose"))
            Write(Pose);
        Pose = previousPose = ScenePose;
        shown = LocalScenePose;
        isTeleported = true;
    }

    void Write(in RigidPose pose)
    {
        SceneObject.Place(pose.Position, pose.Rotation);
        shown = LocalScenePose;
    }

    void LeaveSolver()
    {
        if (Solved is not null)
            ContactSolver.RemoveBody(Solved);
        Solved = null;
    }

    /// <summary>The body turns like a box of even density around its solid colliders.</summary>
    void SpreadMass(RigidBody solved)
    {
        pivot = CenterOfMass;
        var size = Vector3.Max(SolidBounds().Size, new Vector3(0.1f));
        // Only ratios of mass matter here, and the solver lets a far heavier body press a light one through a wall.
        var mass = MathF.Cbrt(Mass);
        var squares = size * size * (mass / 12);
        solved.SetMassInertia(
            new JSymmetricMatrix(squares.Y + squares.Z, 0, 0, squares.X + squares.Z, 0, squares.X + squares.Y),
            mass
        );
    }

    Bounds SolidBounds()
    {
        var bounds = Bounds.Empty;
        foreach (var collider in Colliders)
            bounds = collider.IsTrigger ? bounds : bounds.Including(collider.ShapeInBody.Bounds);
        return bounds == Bounds.Empty ? default(Bounds).Grown(0.5f) : bounds;
    }
}
