// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Backend.Servers;

/// <summary>Lets the player pick a region, once.</summary>
public sealed class ServerChooser : Component
{
    public static void ClearChoose() => SettingsStore.Delete("CurrentServer");
}
