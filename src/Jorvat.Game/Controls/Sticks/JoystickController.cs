using Jorvat.Game.Tools;

namespace Jorvat.Game.Controls;

/// <summary>The on-screen stick with which a touch player drives.</summary>
public sealed class JoystickController : AbstractClassForButtons, IMaintenanceControl
{
    /// <summary>Livelier than the page's defaults, and in force until the player saves that page.</summary>
    const float UntunedDeadZone = 0.07f;
    const float UntunedSensitivity = 0.65f;

    /// <summary>The round background; the item on its object takes the touches.</summary>
    public required Sprite boundingSprite;

    /// <summary>The knob, a child of the background.</summary>
    public required Sprite sprJoystickLevel;
    public string horizontalAxisKey = TouchElements.MoveX;
    public string verticalAxisKey = TouchElements.MoveY;

    /// <summary>How far the knob's travel stays inside the background.</summary>
    public float trimmedBorder;

    readonly ControlMode mode = new();
    UiItem? item;
    Vector2 deadZone,
        sensitivity,
        relativeDelta;

    public bool JoystickPressed { get; private set; }

    /// <summary>While off, the knob moves but the vehicle does not.</summary>
    public bool IsOn { get; set; } = true;

    public bool Visible
    {
        get => boundingSprite.SceneObject.IsActive && sprJoystickLevel.SceneObject.IsActive;
        set => boundingSprite.SceneObject.IsActive = sprJoystickLevel.SceneObject.IsActive = value;
    }

    Vector2 Travel => boundingSprite.Size / 2 - new Vector2(trimmedBorder);

    public float GetXAxis() => relativeDelta.X;

    public float GetYAxis() => relativeDelta.Y;

    public override Rect Coord() => boundingSprite.ScreenRect;

    public override bool NeedDeadzone() => boundingSprite.IsRunning;

    public void SetMaintenanceMode(Mode next)
    {
        if (mode.Switch(next, boundingSprite))
            Release();
    }

    protected override void OnCreated()
    {
        if (!boundingSprite.SceneObject.TryGet(out item))
        {
            Log.Error("No UIItem or no sprite specified in joystick. Disabled.", this);
            SceneObject.IsActive = false;
            return;
        }
        item.Down += () => JoystickPressed = !mode.IsMaintenance;
        item.Released += Release;
        InputMapping.SourcesUpdating += OnInputSourceUpdate;
    }

    protected override void OnStarted()
    {
        deadZone = new(
            ControlSettings.MoveDeadZoneX.ValueOr(UntunedDeadZone),
            ControlSettings.MoveDeadZoneY.ValueOr(UntunedDeadZone)
        );
        sensitivity = new(
            ControlSettings.MoveSensitivityX.ValueOr(UntunedSensitivity),
            ControlSettings.MoveSensitivityY.ValueOr(UntunedSensitivity)
        );
    }

    protected override void OnFrame()
    {
        if (!JoystickPressed || item is null)
            return;
        // Measured in the sprite's own space, so that the rim is full throttle at whatever size the player gave it.
        var reach = (boundingSprite.ScreenToLocal(item.TouchPosition) / Travel).Limited(1);
        MoveKnob(new(Shape(reach.X, deadZone.X, sensitivity.X), Shape(reach.Y, deadZone.Y, sensitivity.Y)));
    }

    protected override void OnDestroyed() => InputMapping.SourcesUpdating -= OnInputSourceUpdate;

    static float Shape(float reach, float deadZone, float sensitivity) =>
        MathF.Abs(reach) > deadZone ? HelpTools.ApplySensitivity(reach, sensitivity) : 0;

    void Release()
    {
        JoystickPressed = false;
        MoveKnob(default);
    }

    void MoveKnob(Vector2 output)
    {
        relativeDelta = output;
        sprJoystickLevel.SceneObject.LocalPosition = new(output * Travel, 1);
    }

    void OnInputSourceUpdate()
    {
        if (!IsOn || mode.IsMaintenance)
            return;
        Input.TouchController.SetAxis(horizontalAxisKey, relativeDelta.X);
        Input.TouchController.SetAxis(verticalAxisKey, relativeDelta.Y);
    }
}
