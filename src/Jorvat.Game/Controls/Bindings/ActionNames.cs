/*
 * Holds the strings that tie readers of input to the actions in DefaultBindings, which registers
 * each of them under an id from BindingActions. Readers pass these constants to Input, so a
 * changed text stays consistent as long as both sides use the constant.
 */
namespace Jorvat.Game.Controls;

/// <summary>The names by which the game asks <see cref="Input"/> for actions.</summary>
public static class ActionNames
{
    /// <summary>
    /// An axis: by default W and Up drive it positive, S and Down negative. CruiseControl lets go
    /// when it falls below -0.7.
    /// </summary>
    public const string Move = "Move Forward/Backward";
    public const string Turn = "Turn Left/Right";
    public const string Strafe = "Strafe Left/Right";
    public const string Tilt = "Turn Up/Down";
    public const string TurretRotation = "Turret Rotation";
    public const string AutoTurretRotation = "Auto Turret Rotation";
    public const string FirePrimary = "Fire Primary";
    public const string SingleTap = "Single Tap";
    public const string DoubleTap = "Double Tap";
    public const string CenterTurret = "Center Turret";
    public const string Zoom = "Zoom";
    public const string ZoomIn = "ZoomIn";
    public const string ZoomOut = "ZoomOut";
    public const string CruiseControl = "CruiseControl";
    public const string HastenRespawn = "Hasten Respawn";
    public const string Back = "Back";
    public const string OpenBattleChat = "OpenBattleChat";
    public const string OpenBattleSettings = "OpenBattleSettings";
    public const string UnlockMouse = "UnlockMouse";
    public const string UseConsumable1 = "UseConsumable1";
    public const string UseConsumable2 = "UseConsumable2";
    public const string UseConsumable3 = "UseConsumable3";
}
