// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hud;

/// <summary>The root of the battle's interface.</summary>
public sealed class BattleGUI : Component
{
    public static BattleGUI? Instance { get; set; }
    public UiCamera? GuiCamera { get; set; }
}
