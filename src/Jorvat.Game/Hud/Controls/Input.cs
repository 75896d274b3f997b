// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Controls;

/// <summary>The player's actions by name.</summary>
public static class Input
{
    public static VirtualController? TouchController => Player?.FindController("touchController");
    static InputPlayer? Player => InputMapping.Players.Count > 1 ? InputMapping.GetPlayer(0) : null;

    public static bool GetButton(string action) => Player?.GetButton(action) ?? false;

    public static bool GetButtonDown(string action) => Player?.GetButtonDown(action) ?? false;

    public static float GetAxis(string action) => Player?.GetAxis(action) ?? 0;
}
