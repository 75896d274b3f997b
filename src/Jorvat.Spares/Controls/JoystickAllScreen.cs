namespace Jorvat.Spares.Controls;

/// <summary>The settings of a joystick that takes the whole screen. No interface of this edition feeds its axes.</summary>
public sealed class JoystickAllScreen : Component
{
    public string horizontalAxisKey = "Right Stick X";
    public string verticalAxisKey = "Right Stick Y";
    public Method mode;
    public bool mouseSupport = true;

    public enum Method
    {
        TouchPad,
        Speed,
    }

    public bool IsOn { get; set; }
}
