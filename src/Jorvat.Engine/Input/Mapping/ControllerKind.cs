namespace Jorvat.Engine.Input;

/// <summary>The kinds of device that feed actions. Names and numbers are reported to the server.</summary>
public enum ControllerKind
{
    Keyboard = 0,
    Mouse = 1,
    Joystick = 2,
    Custom = 20,
}
