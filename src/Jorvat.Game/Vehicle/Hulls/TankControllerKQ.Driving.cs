namespace Jorvat.Game.Vehicle.Hulls;

public partial class TankControllerKQ
{
    /// <summary>Units per second below which the hull stands still.</summary>
    const float CreepSpeed = 0.05f;

    /// <summary>Degrees between heading and course beyond which the tracks stop a sideways slide.</summary>
    const float SlipAngle = 5;

    /// <summary>Units per second squared that bring a flying hull back to the ground.</summary>
    const float DownForce = 45;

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
        float turn = velocity.Z < 0 && IsBackwardInverted ? -curMaxRotationSpeed : curMaxRotationSpeed;

        rb.Velocity = SceneObject.ToWorldDirection(velocity);
        rb.AngularVelocity = SceneObject.ToWorldDirection(LocalAngularVelocity with { Y = turn });
    }
}
