// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Onboarding;

/// <summary>The lessons of the first battle.</summary>
public sealed class BattleTutorial : Component
{
    public static BattleTutorial? Instance { get; set; }

    public void AssignCameraToAnchors() { }

    public void ShowHideTutorialsUI(bool show) { }
}
