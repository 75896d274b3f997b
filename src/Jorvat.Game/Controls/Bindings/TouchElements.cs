/*
 * Names the touch controller's elements, from which DefaultBindings builds the controller and its
 * bindings. The fire buttons get their names there instead, from their shell type, as in "Fire
 * Usual".
 */
namespace Jorvat.Game.Controls;

/// <summary>The names of the touch controller's axes and buttons.</summary>
public static class TouchElements
{
    public const string Tag = "touchController";
    public const string MoveX = "Left Stick X";
    public const string MoveY = "Left Stick Y";
    public const string ScreenX = "Screen Axis X";
    public const string ScreenY = "Screen Axis Y";
    public const string AutoAiming = "AutoAimingAxis";
    public const string SingleTap = "Single Tap";
    public const string DoubleTap = "Double Tap";
    public const string CenterTurret = "Center Turret";
    public const string MouseLeft = "BattleMouseLeftBtn";
    public const string MouseRight = "BattleMouseRightBtn";
}
