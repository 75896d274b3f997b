// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Overlays;

/// <summary>The full-screen overlay shown while the game waits.</summary>
public sealed class KorvixSplashScreen : Component
{
    public static bool IsWaiting { get; private set; }
    public static bool WantsDebugPanel { get; private set; }

    public static void SetActiveWaitingIndicator(bool on) => IsWaiting = on;

    public static void InstantiateDebugPanel() => WantsDebugPanel = DT.useDebugPanelForLogging;
}
