// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Squads;

/// <summary>The window of the player's squad.</summary>
public sealed class SquadWindow : Component
{
    public static SquadWindow? Instance { get; set; }

    public void Show() => SceneObject.IsActive = true;
}
