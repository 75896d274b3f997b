using Jorvat.Game.Data;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Vehicle;

public partial class TankControllerKQ
{
    /// <summary>Units per second below which the hull stands still.</summary>
    const float CreepSpeed = 0.05f;

    /// <summary>Degrees between heading and course beyond which the tracks stop a sideways slide.</summary>
    const float SlipAngle = 5;

    /// <summary>Units per second squared that bring a flying hull back to the ground.</summary>
    const float DownForce = 45;

    /// <summary>Units per second with which it leans on a wall.</summary>
    const float WallPush = 0.3f;

    /// <summary>The most units per second that one step adds beside a wall, where a second one may form a corner.</summary>
    const float WallTraction = 0.8f;

    /// <summary>The cosine of 50 degrees, a lean that no slope it can climb gives it.</summary>
    const float TippingPoint = 0.64f;

    /// <summary>Radians per second.</summary>
    const float RightingSpin = 1.5f;

    /// <summary>How much of its axis steering (x) and throttle (y) cover in a second.</summary>
    public float xAxisAccelerationStep = 4;
    public float yAxisAccelerationStep = 1.5f;

    /// <summary>Factors on those steps while the axis falls back.</summary>
    public float xAxisInertion = 1.2f;
    public float yAxisInertion = 0.45f;

    /// <summary>The factor on either step while the control opposes the axis.</summary>
    public float yAxisChangingDirectionInertion = 5;

    /// <summary>The most radians per second while the camera is zoomed.</summary>
    public float rotationSpeedInZoom = 0.7f;

    float xAxisAcceleration;
    float yAxisAcceleration;
    Quaternion lastRotation = Quaternion.Identity;
    Vector3 cloneAngularVelocity;

    public override float XAxisAcceleration => xAxisAcceleration;
    public override float YAxisAcceleration => yAxisAcceleration;
    public override Vector3 AngularVelocity => IsMine ? rb.AngularVelocity : cloneAngularVelocity;
    protected float RotationSpeed => maxSpeed * rotationSpeedQualifier * xAxisAcceleration;
    protected virtual float ZoomRotationSpeed =>
        MathF.Min(maxSpeed * rotationSpeedQualifier, rotationSpeedInZoom) * xAxisAcceleration;

    /// <summary>In reverse it steers like a car.</summary>
    bool IsBackwardInverted => ProfileInfo.isInvert || transmissionController != null;
    bool IsMoving =>
        MathF.Abs(curMaxSpeed) > MOVEMENT_SPEED_THRESHOLD || MathF.Abs(curMaxRotationSpeed) > MOVEMENT_SPEED_THRESHOLD;

    public override void MovePlayer()
    {
        curMaxSpeed = maxSpeed * SmoothThrottle();
        SmoothSteering();
        curMaxRotationSpeed = BattleCamera.Instance is { IsZoomed: true } ? ZoomRotationSpeed : RotationSpeed;
        if (IsMoving)
            MarkActivity();

        if (OnGround)
            Grip();
        else
            rb.AddAcceleration((Vectors.Down - SceneObject.Up) * DownForce);
        KeepUpright();
        StoreVehiclePosition();
        transmissionController?.Receive();
    }

    public override void AnimateClone()
    {
        transmissionController?.Spin(Wheel.Mode.All, LocalVelocity.Z);
        transmissionController?.Turn(LocalAngularVelocity.Y);
    }

    public override void StoreCloneRotation()
    {
        var turn = SceneObject.Rotation * lastRotation.Inverse();
        var axis = new Vector3(turn.X, turn.Y, turn.Z) * Maths.Sign(turn.W);
        cloneAngularVelocity = axis.Normalized() * 2 * MathF.Atan2(axis.Length(), MathF.Abs(turn.W)) / Time.Step;
        lastRotation = SceneObject.Rotation;
    }

    protected override void OnPhysicsStep()
    {
        if (!IsAvailable)
            return;
        if (IsMine)
            MovePlayer();
        else
        {
            AnimateClone();
            StoreCloneRotation();
        }
    }

    protected float SmoothThrottle() =>
        yAxisAcceleration = Accelerate(yAxisAcceleration, YAxisControl, yAxisAccelerationStep, yAxisInertion, false);

    protected float SmoothSteering() =>
        xAxisAcceleration = Accelerate(xAxisAcceleration, XAxisControl, xAxisAccelerationStep, xAxisInertion, true);

    float Accelerate(float oldSpeed, float newSpeed, float step, float inertionRatio, bool xAxis)
    {
        if (oldSpeed * newSpeed < 0)
            step *= yAxisChangingDirectionInertion;
        else if (MathF.Abs(newSpeed) < MathF.Abs(oldSpeed))
            step *= inertionRatio;

        if (xAxis)
            stateDispatcher.RegisterRotation(oldSpeed, newSpeed);
        else
            stateDispatcher.RegisterMovement(oldSpeed, newSpeed, step * Time.Delta);
        return Maths.MoveTowards(oldSpeed, newSpeed, step * Time.Delta);
    }

    /// <summary>On the ground the tracks decide speed and turn; rising, sinking and rocking are left to physics.</summary>
    void Grip()
    {
        var velocity = LocalVelocity with { Z = MathF.Abs(curMaxSpeed) > CreepSpeed ? curMaxSpeed : 0 };
        if (Vectors.Angle(SceneObject.Forward, rb.Velocity) > SlipAngle)
            velocity.X = 0;
        var turn = velocity.Z < 0 && IsBackwardInverted ? -curMaxRotationSpeed : curMaxRotationSpeed;
        if (rb.TowardWall is { } wall)
            velocity = AlongWall(velocity, (SceneObject.ToLocalDirection(wall) with { Y = 0 }).Normalized());

        rb.Velocity = SceneObject.ToWorldDirection(velocity);
        rb.AngularVelocity = SceneObject.ToWorldDirection(LocalAngularVelocity with { Y = turn });
    }

    /// <summary>Rolls a hull back that is about to tip over, or has: on its side or its roof it would be lost.</summary>
    void KeepUpright()
    {
        var up = SceneObject.Up;
        if (up.Y >= TippingPoint)
            return;
        var axis = up.Y < -0.99f ? SceneObject.Forward : Vector3.Cross(up, Vectors.Up).Normalized();
        rb.AngularVelocity += axis * MathF.Max(0, RightingSpin - Vector3.Dot(rb.AngularVelocity, axis));
    }

    /// <summary>
    /// Driven into a wall at full speed in every step, a hull would be wrenched square to it and held there against any
    /// steering. So it only leans on the wall, and scrapes along it the faster the flatter it came in.
    /// </summary>
    Vector3 AlongWall(Vector3 wanted, Vector3 wall)
    {
        var into = wanted.Z * wall.Z;
        if (into <= WallPush)
            return wanted;
        var scrape = (Vectors.Forward * wanted.Z - wall * into) * MathF.Abs(wall.X) + wall * WallPush;
        return Vectors.MoveTowards(LocalVelocity, scrape with { Y = wanted.Y }, WallTraction);
    }
}
