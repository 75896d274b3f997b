/*
 * Numbers the mouse buttons from 0 without gaps, as indexes into Mouse.States.
 */
namespace Jorvat.Engine.Input;

public enum MouseButton
{
    Left,
    Right,
    Middle,
}
