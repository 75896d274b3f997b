namespace Jorvat.Game.Controls;

/// <summary>A part of the HUD on which a touch must not start the turret joystick.</summary>
public abstract class AbstractClassForButtons : Component
{
    /// <summary>Its rectangle in screen pixels.</summary>
    public abstract Rect Coord();

    /// <summary>Whether that rectangle counts at present.</summary>
    public abstract bool NeedDeadzone();
}
