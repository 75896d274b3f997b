// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud;

/// <summary>The timer, the name and the money at the top of the screen.</summary>
public sealed class TopPanelValues : Component
{
    public static void ShowCriticalTime(bool show, int displayedPrice) { }
}
