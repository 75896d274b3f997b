/*
 * Gathers the figures of the running battle into dictionaries whose keys the backend reads. Start
 * fills the request that opens a battle, End supplies the fields of its last event, and Times and
 * Stats are added to each queued event. Stats also goes into the end that UnsentEvents keeps on
 * disk. Nothing is cached here: each call reads the game's static state afresh, so the moment of
 * the call decides the values.
 */
using System.Globalization;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Backend;

/// <summary>The state of the running battle, in the words of the backend.</summary>
static class BattleSnapshot
{
    /// <summary>
    /// Left is the key sent, right the name looked up in BattleStats. All keys are sent each time,
    /// with 0 for a statistic that has no entry.
    /// </summary>
    static readonly (string Key, string Statistic)[] Counters =
    [
        ("shoots", "Shoots"),
        ("shootsSaclos", "Shoots_SACLOS"),
        ("shootsIrcm", "Shoots_IRCM"),
        ("hits", "Hits"),
        ("hitsSaclos", "Hits_SACLOS"),
        ("takenHits", "TakenHits"),
        ("takenHitsSaclos", "TakenHits_SACLOS"),
        ("givenDamage", "GivenDamage"),
        ("takenDamage", "TakenDamage"),
        ("givenDamageSaclos", "GivenDamage_SACLOS"),
        ("takenDamageSaclos", "TakenDamage_SACLOS"),
    ];

    /// <summary>
    /// The casts cut fractions off instead of rounding, so 12.9 would go out as 12. StartBattle
    /// copies these entries into form fields, Enqueue into the event itself, where they replace
    /// equal keys.
    /// </summary>
    public static Dictionary<string, object?> Times() =>
        new()
        {
            ["timestamp"] = (long)GameData.CurrentTimeStamp,
            ["timeInBattle"] = (int)BattleController.TimeInBattleEngine,
            ["timeInBattleRelay"] = (int)BattleController.TimeInBattleRelay,
        };

    public static Dictionary<string, object?> Stats()
    {
        // Without a vehicle the distance comes from the Mileage statistic instead. The cast to
        // object lets each branch keep its own number type.
        var own = BattleController.MyVehicle;
        Dictionary<string, object?> stats = new()
        {
            ["odometer"] = own != null ? own.Odometer : (object)Statistic("Mileage"),
        };
        foreach (var (key, statistic) in Counters)
            stats[key] = Statistic(statistic);
        // Without a vehicle the key is left out, which differs from sending an armor of 0.
        if (own != null)
            stats["clientArmor"] = own.Armor;
        return stats;
    }

    /// <summary>
    /// The map goes out twice: converted to MapId under map, and as the room holds it under mapId.
    /// A room without that property gives 0 for the first and null for the second. The outer level
    /// belongs to the room, the one inside player to the profile. A timeStarted of -1 means the
    /// battle has not begun yet; StartTimer reports the beginning later.
    /// </summary>
    public static Dictionary<string, object?> Start(
        RelayRoom room,
        VehicleUpgrades upgrades,
        Dictionary<VehicleParameter, float> parameters,
        IReadOnlyDictionary<int, int> consumables,
        bool isCreateRoom,
        bool roomWasFulled
    ) =>
        new()
        {
            ["tank"] = upgrades.ToDictionary(),
            ["room"] = new Dictionary<string, object?>
            {
                ["name"] = room.Name,
                ["maxPlayers"] = room.Capacity,
                ["isOpen"] = room.IsOpen,
                ["isVisible"] = room.IsVisible,
                ["summary"] = room.ToString(),
            },
            ["map"] = (GameManager.MapId)
                Convert.ToInt32(room.Properties.GetValueOrDefault(RoomKeys.Map), CultureInfo.InvariantCulture),
            ["mapId"] = room.Properties.GetValueOrDefault(RoomKeys.Map),
            ["player"] = Driver(parameters),
            ["level"] = room.Properties.GetValueOrDefault(RoomKeys.Level),
            ["mode"] = room.Properties.GetValueOrDefault(RoomKeys.Mode),
            ["fuel"] = ProfileInfo.FuelRequired,
            ["relayVersion"] = Multiplayer.LibraryVersion,
            ["protocolVersion"] = Multiplayer.ProtocolVersion,
            ["isCreateRoom"] = isCreateRoom,
            ["consumablesInBattle"] = consumables.ToDictionary(pair => pair.Key, pair => $"{pair.Value}"),
            ["timeStarted"] = roomWasFulled ? 0 : -1,
            ["stats"] = Stats(),
            ["ping"] = Multiplayer.RoundTripMs,
        };

    /// <summary>
    /// Not complete by itself: Enqueue adds the stats, times, path and event id. The two values
    /// taken from Statistic go out as numbers, not as true or false.
    /// </summary>
    public static Dictionary<string, object?> End(string disconnectCause, Dictionary<string, float> controllerShares)
    {
        Dictionary<string, object?> end = new()
        {
            ["place"] = StatTable.MyVehicleRank,
            ["isProperBattleEnd"] = Statistic("ProperEndBattle"),
            ["isRelayDisconnect"] = Statistic("RelayDisconnect"),
            ["isEnoughPlayers"] = StatTable.IsEnoughPlayers,
            ["disconnectCause"] = disconnectCause,
            ["controllerStats"] = controllerShares,
        };
        // Outside team modes both score keys are absent rather than 0.
        if (GameData.IsTeamMode)
        {
            end["myTeamScore"] = ScoreCounter.FriendTeamScore;
            end["enemyTeamScore"] = ScoreCounter.EnemyTeamScore;
        }
        return end;
    }

    static Dictionary<string, object?> Driver(Dictionary<VehicleParameter, float> parameters)
    {
        return new()
        {
            ["teamId"] = GameManager.MatchedTeam,
            ["isVip"] = ProfileInfo.IsPlayerVip,
            ["isNewbie"] = ProfileInfo.IsNewbie,
            ["level"] = ProfileInfo.Level,
            ["armor"] = Text(VehicleParameter.Armor),
            ["damage"] = Text(VehicleParameter.Damage),
            ["rof"] = Text(VehicleParameter.RoF),
            ["speed"] = Text(VehicleParameter.Speed),
            ["rocketDamage"] = Text(VehicleParameter.RocketDamage),
            ["ircmRof"] = Text(VehicleParameter.IRCMRoF),
        };

        // A parameter missing from the dictionary is sent as the text of 0.
        string Text(VehicleParameter parameter) => RequestForm.TextOf(parameters.GetValueOrDefault(parameter));
    }

    static long Statistic(string name) => BattleStatisticsManager.BattleStats.GetValueOrDefault(name);
}
