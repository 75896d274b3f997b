using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>A bot's turret: it turns toward the AI's target and shoots straight at what it has in its sights.</summary>
public sealed class TurretBotKQController(VehicleController vehicle, ClipPlayer? shootAnimation)
    : TurretTankKQController(vehicle, shootAnimation)
{
    protected override float TurretRotationSpeedQualifier => vehicle.turretRotationSpeedQualifier;
    protected override Quaternion Rotation =>
        TargetAimed
            ? Rotations.Look(AimPoint - vehicle.ShotPoint.Position, vehicle.ShotPoint.Up)
            : vehicle.ShotPoint.Rotation;

    /// <summary>The target's middle, raised to what can be seen of it.</summary>
    Vector3 AimPoint =>
        vehicle.ViewPoint with
        {
            Y = MathF.Max(vehicle.ViewPoint.Y, vehicle.aimingController.TargetPosition.Y),
        };

    public override void TurretRotation()
    {
        if (
            vehicle.BotAI is not { } botAI
            || botAI.Target == null
            || botAI.CurrentBehaviour is { StopRotateTurret: true }
        )
            return;

        var axis = botAI.TurretAxisControl = Maths.Clamp(SideOf(botAI.Target.SceneObject.Position), -1, 1);
        var limit = MaxTurretRotationAngle;
        TurretCentering &= HelpTools.Approximately(axis, 0) && !HelpTools.Approximately(AngleToCentre, 0);
        turret.Turn(
            Vectors.Up,
            Maths.Clamp(TurretCentering ? AngleToCentre : WithSensitivity(axis) * limit, -limit, limit)
        );
    }
}
