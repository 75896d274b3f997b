// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Session;

/// <summary>The session of a battle scene.</summary>
public sealed class GameManager : Component
{
    public static string CurrentResourcesFolder => "Jorvat";
}
