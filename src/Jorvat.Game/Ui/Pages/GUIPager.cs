// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Pages;

/// <summary>The navigator of the hangar's pages.</summary>
public sealed class GUIPager : Component
{
    public static string ActivePageName { get; set; } = "";
}
