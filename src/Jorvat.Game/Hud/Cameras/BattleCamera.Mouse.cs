using Jorvat.Game.Controls;

namespace Jorvat.Game.Hud;

public abstract partial class BattleCamera
{
    /// <summary>The mouse axes count one for thirty pixels: in a frame, that turns a zoomed turret at full speed.</summary>
    public const float AxisPerPixel = 1 / 30f;

    /// <summary>Degrees of turn for one unit of a mouse axis.</summary>
    public float mouseSensivityQualifier = 1;

    /// <summary>What the mouse gives to the turret's axis at the next input update.</summary>
    protected float xAxisCameraValue;

    CoveringWindows? windows;
    bool isFeedingTurretAxis;

    public bool IsMouseControlled { get; private set; }
    public float CameraXAxis => IsMouseBusy ? 0 : Mouse.Movement.X * AxisPerPixel;
    public float CameraYAxis => IsMouseBusy ? 0 : Mouse.Movement.Y * AxisPerPixel;

    /// <summary>The qualifier as the player's turret sensitivity leaves it: from a third of it to three times it.</summary>
    public float DegreesPerAxis =>
        mouseSensivityQualifier * MathF.Pow(3, 2 * (BattleSettings.Instance?.TurretRotationSensitivity ?? 0.5f) - 1);

    /// <summary>The player points at something instead of aiming.</summary>
    protected bool IsMouseBusy => windows is { Any: true } || CursorManager.UnlockButtonIsDown;

    /// <summary>The turret's axis as far as keys drive it, and not this camera's own feed.</summary>
    protected float TurretKeysAxis => isFeedingTurretAxis ? 0 : Input.GetAxis(ActionNames.TurretRotation);

    protected virtual bool MouseLeftBtnDown => Mouse.WentDown(MouseButton.Left);
    protected virtual bool MouseRightBtnDown => Mouse.WentDown(MouseButton.Right);

    /// <summary>The pitch and yaw, in degrees, that the mouse adds to the rig in this frame.</summary>
    protected abstract Vector3 DeltaEulerAngles { get; }

    void BindingInputUpdateHandler()
    {
        // A click that closes a window must not also fire, although the cursor is locked again by now.
        var isAiming = Mouse.IsLocked && !IsMouseBusy;
        var controller = Input.TouchController;
        controller.SetButton(TouchElements.MouseLeft, isAiming && MouseLeftBtnDown);
        controller.SetButton(TouchElements.MouseRight, isAiming && MouseRightBtnDown);
        isFeedingTurretAxis = !IsMouseBusy && xAxisCameraValue != 0;
        controller.SetAxis(TouchElements.ScreenX, isFeedingTurretAxis ? xAxisCameraValue : 0);
    }
}
