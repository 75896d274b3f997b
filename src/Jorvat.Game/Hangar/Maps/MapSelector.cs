// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hangar.Maps;

/// <summary>One map's frame on the map selection page.</summary>
public sealed class MapSelector : Component
{
    public GameManager.MapId MapId { get; set; }

    public void SetPlayersCount(int count, bool showWaitingIndicator) { }
}
