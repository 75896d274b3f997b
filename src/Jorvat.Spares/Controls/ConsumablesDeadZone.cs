using Jorvat.Game.Controls;

namespace Jorvat.Spares.Controls;

/// <summary>Marks the area of the consumables' panel, on which the turret joystick may start all the same.</summary>
public sealed class ConsumablesDeadZone : AbstractClassForButtons
{
    public required Sprite boundingSprite;

    public override Rect Coord() => boundingSprite.ScreenRect;

    public override bool NeedDeadzone() => false;
}
