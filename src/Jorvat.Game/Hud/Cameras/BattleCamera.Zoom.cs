/*
 * Switches the battle camera between the regular and the zoomed view. ZoomIn and ZoomOut only set
 * the goal camFOV, change the state and send ZoomStateChanged. The motions then call SettingFOV
 * once a frame, which eases the real field of view towards that goal. The state classes call
 * CheckJoystickZoomBtn, so the buttons work only in states that ask for them.
 */
using Jorvat.Game.Controls;

namespace Jorvat.Game.Hud;

public abstract partial class BattleCamera
{
    /// <summary>Degrees within which the field of view counts as having arrived.</summary>
    const float FovTolerance = 0.1f;

    public float zoomVerticalAimSmoothTime = 1;
    public float cameraZoomInOutSmoothTime = 0.1f;

    float camFOV;
    float fovVelocity;

    public float DefaultCamFOV { get; init; } = 60;
    public float ZoomedCamFOV { get; init; } = 10;

    /// <summary>Beyond this squared distance to its target, a zoomed turret turns ever more slowly.</summary>
    public float TurretIndicationZoomSqrDist { get; init; } = 2000;
    public bool IsZoomed => currentState == zoomedState;

    static bool ZoomBtn => Input.GetButtonDown(ActionNames.Zoom);
    static bool ZoomInScroll => Input.GetButtonDown(ActionNames.ZoomIn);
    static bool ZoomOutScroll => Input.GetButtonDown(ActionNames.ZoomOut);

    public void ZoomIn()
    {
        // Zooming starts only from the regular state, so a repeated call, or one at the start or
        // after the battle, does nothing.
        if (currentState != regularState || VehicleInView == null || myVehicle == null)
            return;
        VehicleInView.IsVisible = false;
        // The rig must turn first, because ForwardOnZoomingIn may read Rig.Forward.
        Rig.Forward = myVehicle.ShotPoint.Forward;
        Eye.Forward = ForwardOnZoomingIn();
        camFOV = ZoomedCamFOV;
        SetState(zoomedState);
        Dispatcher.Send(EventId.ZoomStateChanged, true);
    }

    public void ZoomOut()
    {
        camFOV = DefaultCamFOV;
        if (VehicleInView != null)
            VehicleInView.IsVisible = true;
        SetState(regularState);
        Dispatcher.Send(EventId.ZoomStateChanged, false);
    }

    public void ToggleZoom()
    {
        if (IsZoomed)
            ZoomOut();
        else
            ZoomIn();
    }

    /// <summary>
    /// Sets the goal together with the value, so SettingFOV finds nothing left to ease.
    /// </summary>
    public void ResetFOV() => Cam.FieldOfView = camFOV = DefaultCamFOV;

    public void CheckJoystickZoomBtn()
    {
        if (BattleSettings.OnScreen || StatTable.OnScreen)
            return;
        if (ZoomBtn)
            ToggleZoom();
        else if (ZoomInScroll)
            ZoomIn();
        else if (ZoomOutScroll)
            ZoomOut();
    }

    /// <summary>Where the camera looks as the zoom begins; the rig already faces along the barrel.</summary>
    protected virtual Vector3 ForwardOnZoomingIn() => Rig.Forward;

    protected void SettingFOV()
    {
        // Within the tolerance the view is left as it is: with a goal of 10, a field of view of
        // 10.05 stays.
        if (MathF.Abs(Cam.FieldOfView - camFOV) >= FovTolerance)
            Cam.FieldOfView = Maths.SmoothDampAngle(
                Cam.FieldOfView,
                camFOV,
                ref fovVelocity,
                cameraZoomInOutSmoothTime,
                Time.Delta
            );
    }
}
