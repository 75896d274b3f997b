using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Game.Tools;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

/// <summary>Decides which level of room a player belongs in, which listed room he joins and in which team.</summary>
public static partial class MatchMaker
{
    public const int BEFORE_PREVIOUS_GROUP_DELTA = -2;
    public const int PREVIOUS_GROUP_DELTA = -1;
    public const int CURRENT_GROUP_DELTA = 0;
    public const int NEXT_GROUP_DELTA = 1;
    public const int AFTER_NEXT_GROUP_DELTA = 2;

    /// <summary>The level of the rooms in which newcomers are among themselves.</summary>
    public const int SANDBOX_MATCHMAKING_GROUP = 100;

    public const int SANDBOX_VEHICLE_GROUP = 1;

    public static List<MatchmakerRule> Rules { get; private set; } = [];

    /// <summary>Countries whose players get teams of their own.</summary>
    public static HashSet<string> SpecialCountries { get; private set; } = [];

    public static void SetMatchmakerRules(List<object?>? rules)
    {
        if (rules is null)
            DT.LogError("No matchmaker rules loaded!");
        else
            Rules = [.. rules.OfType<Dictionary<string, object?>>().Select(MatchmakerRule.FromDictionary)];
    }

    public static void SetSpecialCountries(HashSet<string>? countries) =>
        SpecialCountries = countries ?? SpecialCountries;

    /// <summary>Draws a room level anew, and tells the bot dispatcher which bots suit it.</summary>
    public static int GetMatchmakingGroup(int vehicleGroup)
    {
        var group = Math.Max(vehicleGroup, SquadFacade.InSquad ? SquadFacade.GetMaxGroupLevelInSquad() : 0);
        if (Rules.Count > 0)
            BotDispatcher.botTypePriorities = Rules[0].botTypeChances[BEFORE_PREVIOUS_GROUP_DELTA];
        if (group == SANDBOX_VEHICLE_GROUP && ProfileInfo.Level <= GameData.playerSandboxLevel)
            return SANDBOX_MATCHMAKING_GROUP;
        if (SelectMatchmakerRule() is not { } rule)
            return group;

        var weights = Enumerable
            .Range(1, group + AFTER_NEXT_GROUP_DELTA)
            .Select(level => CalcGroupPriority(rule, group, level));
        var roomLevel = MiscTools.GetRandomIndex(weights.ToArray()) + 1;
        // The bots' weights are looked up by the player's distance from the room, and not the room's from him.
        if (rule.botTypeChances.TryGetValue(group - roomLevel, out var bots))
            BotDispatcher.botTypePriorities = bots;
        return roomLevel;
    }

    public static MatchmakerRule? SelectMatchmakerRule()
    {
        var battles = ProfileInfo.vehicleUpgrades.GetValueOrDefault(ProfileInfo.CurrentVehicle)?.battlesCount ?? 0;
        if (SquadFacade.InSquad)
            battles = Math.Max(battles, SquadFacade.GetMaxBattlesCountInSquad());
        return Rules.Find(rule => rule.battlesLimit > battles) ?? Rules.LastOrDefault();
    }

    public static int CalcGroupPriority(MatchmakerRule rule, int ownGroup, int roomLevel) =>
        (roomLevel - ownGroup) switch
        {
            BEFORE_PREVIOUS_GROUP_DELTA => rule.beforeLastChance,
            PREVIOUS_GROUP_DELTA => rule.lastChance,
            CURRENT_GROUP_DELTA => rule.normalChance,
            NEXT_GROUP_DELTA => rule.nextChance,
            AFTER_NEXT_GROUP_DELTA => rule.afterNextChance,
            _ => 0,
        };

    /// <summary>A new room stays hidden until the backend has agreed to its creator's battle.</summary>
    public static RoomSetup GetDefaultRoomOptions(int mapId, int roomLevel) =>
        new()
        {
            Capacity = (byte)GameData.maxPlayers,
            IsVisible = false,
            ListedKeys =
            [
                RoomKeys.Map,
                RoomKeys.Level,
                RoomKeys.Mode,
                RoomKeys.ReservedPlaces,
                RoomKeys.Countries,
                RoomKeys.BotCount,
            ],
            // Whoever picks the pot up names himself, and empties it when he has won it.
            CommonKeys = [RoomKeys.GoldLeader, RoomKeys.Stake],
            Properties = new()
            {
                [RoomKeys.Level] = roomLevel,
                [RoomKeys.Map] = mapId,
                [RoomKeys.Mode] = (int)GameData.Mode,
                [RoomKeys.ReservedPlaces] = 0,
                [RoomKeys.Countries] = new RoomCountryInfo[] { new(), new() },
                [RoomKeys.BotCount] = 0,
                [RoomKeys.CreationTime] = Multiplayer.Time,
                [RoomKeys.NextBonusRefresh] = 0d,
                [RoomKeys.BonusCount] = 0,
                [RoomKeys.EffectId] = 1,
                [RoomKeys.Stake] = 0,
                [RoomKeys.GoldLeader] = 0,
                [RoomKeys.AwardPermission] = false,
                [RoomKeys.LeftMaster] = -1,
            },
        };

    public static bool CreateRoom(int mapId, int roomLevel) =>
        Multiplayer.CreateRoom(GetDefaultRoomOptions(mapId, roomLevel));
}
