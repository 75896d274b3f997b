using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The battle camera of ground vehicles: behind and above the turret, or along the barrel when zoomed.</summary>
public partial class GroundCamera : BattleCamera
{
    const float MIN_MOUSE_MOVE_FOR_CHANGE_X_AXIS_CAMERA_VALUE = 0.01f;

    public float treesCullDistance = 50;

    /// <summary>The least and the greatest y of the rig's forward in the free view.</summary>
    public Vector2 clampRangeForVerticalView = new(-0.6f, 0.6f);

    float yDimensionRatio = 1;
    float wrapperMovingSmoothTime;
    Vector3 rigVelocity,
        forwardVelocity,
        eyeVelocity;

    /// <summary>Without on-screen joysticks the mouse also tilts the view.</summary>
    static bool IsFreeViewCameraState => !GameData.IsTargetPlatformForShowingJoysticks;

    protected override Vector3 DeltaEulerAngles => Vectors.Up * DegreesPerAxis * CameraXAxis;

    Vector3 DeltaEulerAnglesVertical => Vectors.Right * -(CameraYAxis * DegreesPerAxis * yDimensionRatio);

    /// <summary>The motions run only while a vehicle is in view.</summary>
    VehicleController Followed => VehicleInView!;
    Vector3 CameraGroundForward => (Followed.Turret.Forward with { Y = 0 }).Normalized();

    public override void OnChangeToMouseControlledState()
    {
        if (VehicleInView != null)
            FaceAlongTurret();
    }

    public override void CommonMotion()
    {
        LeanWithSlope();
        Eye.LookAt(lookPoint.Position);
        Rig.Position = Ease(Rig.Position, Followed.cameraEndPoint!.Position, ref rigVelocity, wrapperMovingSmoothTime);
        SettingFOV();
        CheckObstacles();
        Eye.LocalPosition = Ease(Eye.LocalPosition, camLocalPos, ref eyeVelocity, obstaclesAvoidanceSmoothTime);
        KeepInSight(Followed);
    }

    public override void CamRegularMotion() =>
        Rig.Forward = Ease(Rig.Forward, CameraGroundForward, ref forwardVelocity, wrapperMovingSmoothTime);

    public override void MouseControlledMotion()
    {
        xAxisCameraValue =
            MathF.Abs(CameraXAxis) > MIN_MOUSE_MOVE_FOR_CHANGE_X_AXIS_CAMERA_VALUE ? Maths.Sign(CameraXAxis) : 0;
        if (IsMouseBusy)
            return;
        var before = Rig.Forward;
        var turn = DeltaEulerAngles + Vectors.Up * YawByKeys();
        if (IsFreeViewCameraState)
            TurnFreely(turn + DeltaEulerAnglesVertical);
        else
            Rig.LocalAngles += turn;
        Followed.VectorForTurretForward = IsFreeViewCameraState ? Rig.Forward : before;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        yDimensionRatio = Math.Max(Screen.Height / Screen.Width, 1);
        if (Layers.Number("Trees") is >= 0 and var trees)
            Cam.LayerDistances[trees] = treesCullDistance;
    }

    protected override void OnVehicleSwitch(VehicleController vehicle)
    {
        Rig.Position = vehicle.cameraEndPoint!.Position;
        FaceAlongTurret();
        // The vehicle's points are taken as if it stood level, or a slope at this moment would tilt the view for good.
        var seat = LevelledPlaceOf(vehicle.ForCam!);
        crane.Forward = (Rig.Position - seat).Normalized();
        Eye.Position = seat;
        lookPoint.Place(LevelledPlaceOf(vehicle.lookPoint!), Rig.Rotation);
        Eye.LookAt(lookPoint.Position);
        StandLevel();
        rigVelocity = forwardVelocity = eyeVelocity = default;
        wrapperMovingSmoothTime = 1 / MathF.Max(vehicle.maxSpeed, 1);
        cameraCollisionMask = vehicle.OthersLayerMask | MiscTools.GetLayerMask(Layer.Key.Terrain, Layer.Key.Default);
    }

    static Vector3 Ease(Vector3 from, Vector3 to, ref Vector3 velocity, float smoothTime) =>
        Vectors.SmoothDamp(from, to, ref velocity, smoothTime, Time.Delta);

    Vector3 LevelledPlaceOf(SceneObject point) =>
        Rig.ToWorldPoint(Followed.Turret.ToLocalDirection(point.Position - Followed.cameraEndPoint!.Position));

    void FaceAlongTurret() => Followed.VectorForTurretForward = Rig.Forward = CameraGroundForward;

    /// <summary>The turret goes where the rig looks, so its keys must turn the rig: as fast as the turret can follow.</summary>
    float YawByKeys()
    {
        if (Followed.turretController is { TurretCentering: true })
            return Maths.AngleDifference(Rig.Angles.Y, Followed.Turret.Angles.Y);
        return TurretKeysAxis * Followed.Speed * Followed.turretRotationSpeedQualifier * Time.Delta;
    }

    void TurnFreely(Vector3 turn)
    {
        var rise = MathF.Asin(Math.Clamp(Rig.Forward.Y, -1, 1)) - turn.X * Maths.ToRadians;
        rise = Math.Clamp(rise, MathF.Asin(clampRangeForVerticalView.X), MathF.Asin(clampRangeForVerticalView.Y));
        Rig.Rotation = Rotations.Euler(-rise * Maths.ToDegrees, Rig.Angles.Y + turn.Y, 0);
    }
}
