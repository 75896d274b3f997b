/*
 * Decides how far the turret turns in a frame. TurretRotation first reports whether the turret
 * started or stopped moving, then takes a wanted angle from centring, the mouse or the controls,
 * in that order of priority. The result is clamped to MaxTurretRotationAngle, which shrinks while
 * zoomed. Only the main vehicle is turned here, but the motion events and the end of centring
 * apply to others too.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

public abstract partial class TurretController
{
    /// <summary>Degrees from straight ahead at which centring is done.</summary>
    const float CentredWithin = 1;
    const float ZoomedShare = 0.5f;
    const float FarTargetShare = 0.2f;

    float lastTurretLocalRotationY;
    bool isTurretIdleFrameBefore;

    /// <summary>It is swinging back to straight ahead.</summary>
    public bool TurretCentering { get; set; }

    protected virtual float TurretRotationSpeedQualifier =>
        BattleCamera.Instance is { IsZoomed: true } camera
            ? TurretRotationZoomSpeedQualifier(camera)
            : vehicle.turretRotationSpeedQualifier;

    /// <summary>The degrees it can turn in this frame.</summary>
    protected float MaxTurretRotationAngle => vehicle.Speed * TurretRotationSpeedQualifier * Time.Delta;
    protected float AngleToCentre => Maths.AngleDifference(turret.LocalAngles.Y, 0);

    /// <summary>Turns the local player's turret for one frame.</summary>
    public virtual void TurretRotation()
    {
        AnnounceMotion();
        // Full deflection means the player wants to steer alone, which also breaks a lock. Help
        // stays off until another state is set or ResetAimingState is called.
        if (HelpTools.Approximately(MathF.Abs(vehicle.TurretAxisControl), 1))
            SetAutoAimingState(withoutAutoAimingState);

        if (TurretCentering && MathF.Abs(AngleToCentre) < CentredWithin)
            TurretCentering = false;
        else if (vehicle.IsMain)
        {
            AutoAim();
            var limit = MaxTurretRotationAngle;
            turret.Turn(Vectors.Up, Maths.Clamp(WantedAngle(limit), -limit, limit));
        }
    }

    /// <summary>
    /// The remembered heading is reset as well, so that AnnounceMotion does not take the jump to
    /// zero for a turn. ResetLocalAngles alone leaves it as it was.
    /// </summary>
    public void ResetLocalRotation()
    {
        ResetLocalAngles();
        lastTurretLocalRotationY = 0;
    }

    public void ResetLocalAngles() => turret.LocalRotation = Quaternion.Identity;

    protected static float WithSensitivity(float axis) =>
        BattleSettings.Instance is { } settings
            ? HelpTools.ApplySensitivity(axis, settings.TurretRotationSensitivity)
            : axis;

    float WantedAngle(float limit) =>
        TurretCentering ? GetAngleForTurretCentering(limit)
        : BattleCamera.Instance is { IsMouseControlled: true, IsZoomed: false } ? GetAngleFromMouse()
        : GetAngleFromControls(limit);

    /// <summary>
    /// Sensitivity scales only the player's own axis, not the automatic one. Their sum may exceed
    /// 1: with a limit of 2 degrees, 0.5 and 1.5 ask for 4, and TurretRotation cuts that to 2.
    /// </summary>
    float GetAngleFromControls(float limit) =>
        (WithSensitivity(vehicle.TurretAxisControl) + vehicle.AutoTurretAxisControl) * limit;

    /// <summary>
    /// Flattening the wanted direction onto the turret's plane leaves only the sideways part. This
    /// is the whole angle still to go, so the caller's clamp spreads it over frames.
    /// </summary>
    float GetAngleFromMouse() =>
        Vectors.SignedAngle(
            turret.Forward,
            Vectors.ProjectOnPlane(vehicle.VectorForTurretForward, turret.Up),
            turret.Up
        );

    float GetAngleForTurretCentering(float limit) => Maths.Clamp(AngleToCentre, -limit, limit);

    /// <summary>Through the sight it turns slower, and the slower the farther the target is.</summary>
    float TurretRotationZoomSpeedQualifier(BattleCamera camera)
    {
        if (!TargetAimed)
            return vehicle.turretRotationSpeedQualifier * ZoomedShare;
        var sqrDistance = Vector3.DistanceSquared(vehicle.SceneObject.Position, vehicle.TargetPosition);
        // If TurretIndicationZoomSqrDist were 10000, the turret would keep full speed up to 100
        // units, have a quarter of it at 200, and stay at the floor of a fifth from about 224 on.
        var share = Maths.Clamp(camera.TurretIndicationZoomSqrDist / sqrDistance, FarTargetShare, 1);
        return vehicle.turretRotationSpeedQualifier * share;
    }

    void AnnounceMotion()
    {
        // The mouse leaves a resting turret trembling in the last digits, which must not start its motor.
        const float Tremble = 0.01f;

        var heading = turret.LocalAngles.Y;
        // This runs before the frame's turn, so it measures what happened since the last call.
        var isIdle = MathF.Abs(Maths.AngleDifference(heading, lastTurretLocalRotationY)) < Tremble;
        // Only a change is sent, which gives one start and one stop per movement. The flag begins
        // as false, so a turret at rest sends a stop on its first frame.
        if (isIdle != isTurretIdleFrameBefore)
            Dispatcher.Send(isIdle ? EventId.StopTurretRotation : EventId.StartTurretRotation, vehicle.data.playerId);
        isTurretIdleFrameBefore = isIdle;
        lastTurretLocalRotationY = heading;
    }
}
