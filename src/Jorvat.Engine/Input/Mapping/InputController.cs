namespace Jorvat.Engine.Input;

/// <summary>A device whose elements can be bound to actions.</summary>
public abstract class InputController(ControllerKind kind, string hardwareId)
{
    public static InputController OfKeyboard { get; } = new KeyboardController();
    public static InputController OfMouse { get; } = new MouseController();

    public ControllerKind Kind => kind;

    /// <summary>Names the device in the keys of stored maps.</summary>
    public string HardwareId => hardwareId;

    /// <summary>Names the kind of map in the keys of stored maps.</summary>
    public string MapTypeName => $"{Kind}Map";

    /// <summary>The value of the bound element in this frame, from -1 to 1.</summary>
    internal abstract float Read(InputBinding binding);

    // A press that began and ended within one frame still counts for that frame.
    sealed class KeyboardController() : InputController(ControllerKind.Keyboard, "Keyboard")
    {
        internal override float Read(InputBinding binding) =>
            IsDown(binding.Key) && (binding.Modifier == Key.None || IsDown(binding.Modifier)) ? 1 : 0;

        static bool IsDown(Key key) => key != Key.None && (Keyboard.IsHeld(key) || Keyboard.WentDown(key));
    }

    sealed class MouseController() : InputController(ControllerKind.Mouse, "Mouse")
    {
        internal override float Read(InputBinding binding) => IsDown((MouseElement)binding.ElementId) ? 1 : 0;

        static bool IsDown(MouseElement element) =>
            element switch
            {
                MouseElement.LeftButton => IsDown(MouseButton.Left),
                MouseElement.RightButton => IsDown(MouseButton.Right),
                MouseElement.MiddleButton => IsDown(MouseButton.Middle),
                MouseElement.WheelUp => Mouse.Wheel > 0,
                MouseElement.WheelDown => Mouse.Wheel < 0,
                _ => false,
            };

        static bool IsDown(MouseButton button) => Mouse.IsHeld(button) || Mouse.WentDown(button);
    }
}
