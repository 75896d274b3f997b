/*
 * Follows one finger at a time and hands its drag and taps to the touch controller. OnFrame
 * advances the fade, follows the finger it holds and then looks for new touches; one on free
 * screen either picks an enemy or becomes the steering finger. OnInputSourceUpdate sends the
 * resulting axes on the input event, apart from the frame. Maintenance mode or a covering window
 * lets the finger go. The area tests use screen pixels, whereas the drag works in interface units.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>Turns the turret by a finger, or the left mouse button, dragged anywhere on the free screen.</summary>
public sealed partial class FloatSpeedXYJoystick : Component, IMaintenanceControl
{
    const int NoFinger = -1;
    const float Dead_Zone_X = 0.07f;
    const float EnemyTapReach = 300;

    /// <summary>The corners of the area in which a touch starts the joystick.</summary>
    public required SceneObject upLeft,
        downRight;

    readonly List<Rect> joyAreaException = [];
    CoveringWindows? windows;
    Mode currentControlState;
    bool previousJoystickState;
    Rect bounds;
    int fId = NoFinger;

    public enum TypeJoystick
    {
        floatingX,
        speed,
        floating,
        floatingY,
    }

    public bool IsOn { get; set; } = true;
    public TapClassifier Taps { get; } = new();
    public TypeJoystick UsedTurretJoystickType => (TypeJoystick)(BattleSettings.Instance?.TurretControlType ?? 0);

    public void AddAreaExcepts(Rect area) => joyAreaException.Add(Rect.Between(area.Min, area.Max));

    public void ClearAreaExcepts() => joyAreaException.Clear();

    public void SetMaintenanceMode(Mode mode)
    {
        // A repeated call must stop here, or a second Maintenance would overwrite the remembered
        // IsOn.
        if (mode == currentControlState)
            return;
        currentControlState = mode;
        if (mode == Mode.Maintenance)
            previousJoystickState = IsOn;
        else
            IsOn = previousJoystickState;
    }

    protected override void OnCreated()
    {
        windows = new(this);
        InputMapping.SourcesUpdating += OnInputSourceUpdate;
    }

    protected override void OnEnabled() => HideVisuals();

    protected override void OnStarted()
    {
        if (currentControlState == Mode.Runtime && BattleCamera.Instance is { IsMouseControlled: true })
            SceneObject.Destroy();
    }

    protected override void OnFrame()
    {
        Fade();
        if (currentControlState == Mode.Maintenance || windows is { Any: true })
        {
            LetGo();
            return;
        }
        FollowArea();
        // Runs before the loop, so a finger that lifts makes room for one that lands in the same
        // frame.
        FollowFinger();
        for (var i = 0; i < Touches.Count; i++)
            if (Touches.All[i] is { Phase: TouchPhase.Began } touch && IsFree(touch.Position))
                Greet(touch);
    }

    protected override void OnDisabled() => LetGo();

    /// <summary>
    /// InputMapping's event is static and would keep calling a destroyed joystick.
    /// </summary>
    protected override void OnDestroyed() => InputMapping.SourcesUpdating -= OnInputSourceUpdate;

    /// <summary>A tap on an enemy makes him the target of the auto-aim.</summary>
    static bool TryPickEnemy(Vector2 point)
    {
        if (!App.Device.HasTouchScreen || BattleCamera.Instance is not { IsZoomed: false } camera)
            return false;
        // The ray may hit a part of a vehicle, so the vehicle is looked up above it. Friends, the
        // own vehicle and anything beyond 300 units are refused.
        if (
            BattleController.MyVehicle is not { } own
            || !Casts.Ray(camera.Cam.ScreenToRay(point), out var hit, EnemyTapReach, Layers.Everything, false)
            || hit.SceneObject.GetAbove<VehicleController>() is not { IsMainsFriend: false } tapped
            || tapped == own
        )
            return false;
        own.turretController.SetAutoAimingTarget(tapped);
        return true;
    }

    Vector2 ToScreen(SceneObject corner) => SceneObject.GetAbove<UiCamera>()!.WorldToScreen(corner.Position).XY();

    void FollowArea()
    {
        var area = Rect.Between(ToScreen(upLeft), ToScreen(downRight));
        // The buttons are replaced only when the corners have moved on the screen, not on each
        // frame.
        if (area == bounds)
            return;
        bounds = area;
        JoystickManager.Instance?.ReplaceButtons();
    }

    bool IsFree(Vector2 point)
    {
        foreach (var area in joyAreaException)
            if (area.Contains(point))
                return false;
        return bounds.Contains(point) && UiTree.ItemAt(point) == null;
    }

    void Greet(Touch touch)
    {
        // The enemy test comes first, so a second finger can pick a target while the first one
        // steers, and a touch that picks never steers.
        if (TryPickEnemy(touch.Position) || fId != NoFinger)
            return;
        fId = touch.Finger;
        Taps.Begin();
        Begin(touch.Position / UiCamera.PixelsPerUnit);
    }

    void FollowFinger()
    {
        var touch = Touches.Of(fId);
        if (touch is { Phase: TouchPhase.Moved or TouchPhase.Stationary, Position: var point })
        {
            Move(point / UiCamera.PixelsPerUnit);
            return;
        }
        // Only a touch reported as over ends the tap; a missing one is just let go.
        if (touch is { IsOver: true })
            Taps.End();
        LetGo();
    }

    void LetGo()
    {
        // FollowFinger comes here on idle frames too. Without this test each of them would set the
        // opacity to 1 and start the fade again.
        if (fId == NoFinger)
            return;
        fId = NoFinger;
        axisXY = default;
        FadeOut();
    }

    void OnInputSourceUpdate()
    {
        if (!IsOn)
            return;
        var controller = Input.TouchController;
        // Small drifts are cut off: 0.05 is sent as 0, while 0.08 goes out unchanged, not rescaled
        // from the edge of the dead zone.
        controller.SetAxis(TouchElements.ScreenX, MathF.Abs(AxisX) > Dead_Zone_X ? AxisX : 0);
        controller.SetAxis(TouchElements.ScreenY, AxisY);
        controller.SetButton(TouchElements.SingleTap, Taps.OneTap);
        controller.SetButton(TouchElements.DoubleTap, Taps.DoubleTap);
    }
}
