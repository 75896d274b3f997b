/*
 * Turns the raw nodes of GameData.mapsList into typed entries, skipping items that are not
 * dictionaries.
 */
using System.Globalization;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>A line of the server's list of maps.</summary>
public sealed record MapEntry(GameManager.MapId MapId, int MapLevel, bool IsEnabled, int FuelRequired, bool IsTutorMap)
{
    /// <summary>
    /// Evaluation is deferred, so each enumeration reads the nodes and builds the entries again.
    /// </summary>
    public static IEnumerable<MapEntry> All => GameData.mapsList.OfType<Dictionary<string, object?>>().Select(Read);

    public bool IsRandom => MapId == GameManager.MapId.random_map;
    /// <summary>
    /// Compared with the player's level at every call, so the answer can change as he advances.
    /// </summary>
    public bool IsOpen => IsEnabled && ProfileInfo.Level >= MapLevel;

    /// <summary>
    /// A missing key throws, while a null value converts to 0 or false.
    /// </summary>
    static MapEntry Read(Dictionary<string, object?> node) =>
        new(
            (GameManager.MapId)Convert.ToInt32(node["mapId"], CultureInfo.InvariantCulture),
            Convert.ToInt32(node["mapLevel"], CultureInfo.InvariantCulture),
            Convert.ToBoolean(node["isEnabled"], CultureInfo.InvariantCulture),
            Convert.ToInt32(node["fuelRequired"], CultureInfo.InvariantCulture),
            Convert.ToBoolean(node["tutorMap"], CultureInfo.InvariantCulture)
        );
}
