namespace Jorvat.Game.Hangar.MapChoice;

/// <summary>A line of the server's list of maps.</summary>
public sealed record MapEntry(GameManager.MapId MapId, int MapLevel, bool IsEnabled, int FuelRequired, bool IsTutorMap)
{
    public static IEnumerable<MapEntry> All => GameData.mapsList.OfType<Dictionary<string, object?>>().Select(Read);

    public bool IsRandom => MapId == GameManager.MapId.random_map;
    public bool IsOpen => IsEnabled && ProfileInfo.Level >= MapLevel;

    static MapEntry Read(Dictionary<string, object?> node) =>
        new(
            (GameManager.MapId)Convert.ToInt32(node["mapId"]),
            Convert.ToInt32(node["mapLevel"]),
            Convert.ToBoolean(node["isEnabled"]),
            Convert.ToInt32(node["fuelRequired"]),
            Convert.ToBoolean(node["tutorMap"])
        );
}
