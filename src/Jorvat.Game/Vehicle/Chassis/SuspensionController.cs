/*
 * Tilts the hull a little in each frame and lets it settle. OnFrame calls RotateBody, which first
 * eases the hull toward its wanted pose and then combines two tilts: the recoil that a Shot signal
 * started, and the pitch that follows changes of speed. The hull's own rotation carries the result
 * into the next frame, so the order of these steps matters. Separately, CheckGroundContacts passes
 * collisions on to the wheels.
 */
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

/// <summary>Rocks the drawn hull when the tank pulls away, brakes, jolts or fires. Physics never sees it.</summary>
public sealed class SuspensionController : Component
{
    public required VehicleController vehicleController;

    /// <summary>The pose that the hull settles back to.</summary>
    public required SceneObject suspension;
    public required SceneObject suspensionCenter;
    public TankAnimationController? animationController;

    /// <summary>Degrees.</summary>
    public float suspensionAngle = 4;
    public float suspensionSpeed = 3.5f;

    /// <summary>Radians per second of pitch or roll that count as a jolt.</summary>
    public float angularVelocityThreshold = 0.5f;
    public required float recoilTime;
    public required float recoilMaxAngle;
    public float dampLength = 0.04f;
    public float dampSpeed = 8;
    public float pullSpeed = 4;

    /// <summary>Degrees added in each frame for each unit per second squared.</summary>
    public float accelerationToAngleRatio = 0.08f;
    public float accerationTimeRatio = 3.5f;
    public float maxAcceleration = 15;

    Wheel[] wheels = [];
    /// <summary>
    /// Runs from 0 to 1 during a recoil; 1 means none, hence the start value.
    /// </summary>
    float recoilProgress = 1;
    Quaternion recoilInitRotation;
    Quaternion recoilTargetRotation;
    float prevSpeed;
    float targetAngle;

    SceneObject Hull => vehicleController.Body;

    /// <summary>Bounces the wheel that a collision has touched, if any.</summary>
    public bool CheckGroundContacts(Collision collision)
    {
        foreach (var wheel in wheels)
        {
            if (wheel.collider != collision.OwnCollider)
                continue;
            wheel.Damp(dampLength, dampSpeed, pullSpeed);
            return true;
        }
        return false;
    }

    protected override void OnCreated()
    {
        wheels = SceneObject.GetAllBelow<Wheel>();
        this.Listen<Shot>(EventId.StartBurstFire, Recoil);
    }

    protected override void OnFrame()
    {
        // Delta is a divisor in StartStopRotation, so it must not be zero. A missing animation
        // controller does not hold the hull still.
        if (vehicleController.HasJoined && Time.Delta > 0 && animationController is not { IsPlaying: true })
            RotateBody();
    }

    void RotateBody()
    {
        var spin = vehicleController.LocalAngularVelocity;
        var jolts = spin.X >= angularVelocityThreshold || spin.Z >= angularVelocityThreshold;
        var required = jolts ? Rotations.Euler(suspension.Angles - new Vector3(suspensionAngle)) : suspension.Rotation;
        Hull.Rotation = Rotations.Lerp(Hull.Rotation, required, suspensionSpeed * Time.Delta);
        // Without a recoil, RecoilRotation hands back the rotation just eased above; during one it
        // replaces it, so settling begins when the recoil is done.
        Hull.LocalRotation = RecoilRotation() * StartStopRotation();
    }

    Quaternion RecoilRotation()
    {
        if (recoilProgress >= 1)
            return Hull.LocalRotation;
        recoilProgress = MathF.Min(1, recoilProgress + Time.Delta / recoilTime);
        return Rotations.Lerp(recoilInitRotation, recoilTargetRotation, EaseOut(recoilProgress));
    }

    /// <summary>The nose rises when it gathers speed forward and dips when it brakes.</summary>
    Quaternion StartStopRotation()
    {
        var forwardSpeed = Vector3.Dot(vehicleController.rb.Velocity, SceneObject.Forward);
        var speed = MathF.Abs(forwardSpeed);
        var acceleration = Maths.Clamp((speed - prevSpeed) / Time.Delta, -maxAcceleration, maxAcceleration);
        prevSpeed = speed;

        // Speed is a magnitude, so the sign puts the direction back. Going forward from 2 to 2.1
        // in 0.02 s is an acceleration of 5 and a wanted tilt of -0.4 degrees; in reverse the same
        // gain gives 0.4.
        var wanted = accelerationToAngleRatio * acceleration * (forwardSpeed > 0 ? -1 : 1);
        targetAngle = Maths.Lerp(targetAngle, wanted, EaseOut(accerationTimeRatio * Time.Delta));
        targetAngle = Maths.Clamp(targetAngle, -suspensionAngle, suspensionAngle);
        return Rotations.About(Hull.ToLocalDirection(suspensionCenter.Right), targetAngle);
    }

    void Recoil(Shot shot)
    {
        if (shot.Gunner != vehicleController.data.playerId)
            return;
        // A shot during a recoil starts over from the pose reached so far.
        recoilProgress = 0;
        recoilInitRotation = Hull.LocalRotation;
        // The axis is the turret's right, not the hull's, so the tilt follows where the turret
        // faces.
        var kick = Rotations.About(Hull.ToLocalDirection(vehicleController.Turret.Right), -recoilMaxAngle);
        recoilTargetRotation = kick * recoilInitRotation;
    }

    /// <summary>
    /// Fast at first, then slowing: 0.5 gives about 0.71, and 1 gives 1.
    /// </summary>
    static float EaseOut(float progress) => MathF.Sin(progress * MathF.PI / 2);
}
