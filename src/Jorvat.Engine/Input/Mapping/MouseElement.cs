namespace Jorvat.Engine.Input;

/// <summary>The parts of the mouse that can be bound. A turn of the wheel counts as a press for one frame.</summary>
public enum MouseElement
{
    LeftButton,
    RightButton,
    MiddleButton,
    WheelUp,
    WheelDown,
}
