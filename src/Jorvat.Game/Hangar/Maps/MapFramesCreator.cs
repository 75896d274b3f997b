// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hangar.Maps;

/// <summary>Fills the map selection page.</summary>
public sealed class MapFramesCreator : Component
{
    public static List<GameManager.MapId> AvailableMaps { get; } = [];
    public static List<MapSelector> MapSelectionFrames { get; } = [];
}
