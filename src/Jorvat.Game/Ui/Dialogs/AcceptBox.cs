// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Dialogs;

/// <summary>Asks the player to accept the licence agreement.</summary>
public sealed class AcceptBox : Component
{
    public static bool IsRequested { get; private set; }

    public static void Show() => IsRequested |= Stage.SceneName.Contains("Hangar");
}
