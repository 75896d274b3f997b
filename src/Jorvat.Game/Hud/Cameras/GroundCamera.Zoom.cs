namespace Jorvat.Game.Hud;

public partial class GroundCamera
{
    /// <summary>The camera stops short of the shot point within this squared distance.</summary>
    const float ArrivedSqrDistance = 0.5f;
    const float AimLift = 0.01f;

    /// <summary>Nearer targets do not steer the zoomed view.</summary>
    public float zoomAutoAimMinSqrDist = 125;

    /// <summary>The least and the greatest y of the camera's forward in the free zoomed view.</summary>
    public Vector2 clampRangeMotionFreeView = new(-0.5f, 0.5f);
    public float yShiftAdditionalCoefficient = 0.025f;
    public float smoothTimeMotionFreeView = 0.25f;

    Vector3 zoomForwardVelocity,
        toShotPointVelocity;

    public override void ZoomMotion()
    {
        var barrel = Followed.ShotPoint;
        Cam.Subject = [];
        Rig.Position = barrel.Position;
        Rig.Rotation = barrel.Rotation;
        MovingCameraToShotPoint();
        SettingFOV();
        if (IsFreeViewCameraState)
            ZoomMotionFreeView();
        else
            EaseView(TowardsTarget() ?? Rig.Forward, zoomVerticalAimSmoothTime);
        xAxisCameraValue = Math.Clamp(CameraXAxis, -1, 1);
    }

    protected override Vector3 ForwardOnZoomingIn()
    {
        zoomForwardVelocity = default;
        return !IsFreeViewCameraState && TowardsTarget() is { } aim ? aim + Vectors.Up * AimLift : Rig.Forward;
    }

    void ZoomMotionFreeView()
    {
        if (CameraYAxis == 0)
            return;
        var shift = mouseSensivityQualifier * yDimensionRatio * Maths.Sign(CameraYAxis) * yShiftAdditionalCoefficient;
        var y = Math.Clamp(Eye.Forward.Y + shift, clampRangeMotionFreeView.X, clampRangeMotionFreeView.Y);
        EaseView(Rig.Forward with { Y = y }, smoothTimeMotionFreeView);
    }

    void EaseView(Vector3 forward, float smoothTime) =>
        Eye.Forward = Ease(Eye.Forward, forward, ref zoomForwardVelocity, smoothTime);

    void MovingCameraToShotPoint()
    {
        if (Eye.LocalPosition.LengthSquared() >= ArrivedSqrDistance)
            Eye.LocalPosition = Ease(Eye.LocalPosition, default, ref toShotPointVelocity, cameraZoomInOutSmoothTime);
    }

    /// <summary>The barrel's heading with the pitch of the aimed target, if that is far enough to look at.</summary>
    Vector3? TowardsTarget()
    {
        if (!targetAimed || Followed.Target == null)
            return null;
        var way = Followed.Target.Turret.Position - Eye.Position;
        return way.LengthSquared() > zoomAutoAimMinSqrDist ? Vectors.ProjectOnPlane(way.Normalized(), Rig.Right) : null;
    }
}
