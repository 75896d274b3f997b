// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Localization;

/// <summary>The texts of the player's language.</summary>
public sealed class Localizer : Component
{
    public static string GetText(string key, params object?[] parameters) => key;
}
