// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hud;

/// <summary>The root of the battle's interface.</summary>
public sealed class BattleGUI : Component
{
    public static BattleGUI? Instance { get; set; }
    public UiCamera? GuiCamera { get; set; }

    public SceneObject? StaticGunsight { get; set; }
    public static bool IsWindowOnScreen => false;

    public static void HideGunSight() { }

    public static void ShowGunSightForWorld(Vector3 position, float distance, bool alwaysVisible) { }

    public static void FireButtonSimulateReloading(ShellType shellType) { }

    public static void SetStatusText(string? text) { }
}
