using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

// The choice among the rooms that the lobby lists.
public static partial class MatchMaker
{
    /// <summary>Stands for every country that has no teams of its own.</summary>
    public const string REGULAR_TEAM_COUNTRY_SYMBOL = "**";

    /// <summary>Seconds for which a room that has kept the player out or waiting is passed over: longer than a battle.</summary>
    const double AvoidanceTime = 600;

    /// <summary>One master who sees to nobody is bad luck. After so many, somebody may have filled the lobby with such rooms.</summary>
    const int MostDeadRooms = 2;

    /// <summary>The time at which each is considered again.</summary>
    static readonly Dictionary<string, double> avoidedRooms = [];

    /// <summary>Those of them whose masters had a place for the player and did not let him play.</summary>
    static readonly HashSet<string> deadRooms = [];

    static bool IsLobbyInDoubt => deadRooms.Count(IsAvoided) >= MostDeadRooms;

    public static void Avoid(string roomName) => avoidedRooms[roomName] = Time.RealPrecise + AvoidanceTime;

    public static void AvoidAsDead(string roomName)
    {
        Avoid(roomName);
        deadRooms.Add(roomName);
    }

    /// <param name="mapId">The map that the room must play on.</param>
    /// <param name="lastSelectedRoom">An earlier choice, which is kept while it still fits.</param>
    /// <param name="playersCount">The vehicles to show for the room: 0 when none fits, -1 outside the lobby.</param>
    /// <param name="group">The group of the player's vehicle.</param>
    public static string? SelectRoom(int mapId, string? lastSelectedRoom, out int playersCount, int group)
    {
        playersCount = -1;
        if (!Multiplayer.InLobby)
            return null;

        var kept = RoomInfoManager.AllRooms.GetValueOrDefault(lastSelectedRoom ?? "");
        var room =
            IsLobbyInDoubt ? null
            : kept is not null && HasPlaceForUs(kept) && Fits(kept, GetMatchmakingGroup(group)) ? kept
            : SearchRoom(mapId, group);
        playersCount = room is null ? 0 : TrimmedVehicleCountInRoom(room);
        return room?.Name;
    }

    /// <summary>Counts the places that are kept for bots and for players who may come back.</summary>
    public static int TotalPlacesBusyInRoom(RoomListing room) =>
        room.PlayerCount + RoomInfoManager.GetPlaceReserve(room) + (GameData.isBotsEnabled ? GameData.minBotCount : 0);

    public static int TotalBotsInRoom(RoomListing room) => room.Properties.Get<int>(RoomKeys.BotCount);

    /// <summary>Never a full house, since a bot makes way for a player.</summary>
    public static int TrimmedVehicleCountInRoom(RoomListing room) =>
        Math.Min(
            room.PlayerCount + RoomInfoManager.GetPlaceReserve(room) + TotalBotsInRoom(room),
            GameData.maxPlayers - 1
        );

    public static bool RoomIsOpenForMe(RoomListing room) =>
        room.Properties.Get<int>(RoomKeys.Mode) == (int)GameData.GameMode.Deathmatch
        || TeamsOf(room).Any(team => team.DoesForCountry(ProfileInfo.CountryCode) && team.players < MaxPlayersPerTeam);

    public static RoomListing? GetBestRoomFromMatched(IEnumerable<RoomListing>? rooms, string? countryCode) =>
        rooms?.MinBy(room => CalcCountryMajorityForRoom(room, countryCode));

    /// <summary>The lower, the more the room needs a player of that country.</summary>
    public static int CalcCountryMajorityForRoom(RoomListing room, string? countryCode)
    {
        if (!GameData.IsTeamMode)
            return TotalPlacesBusyInRoom(room);

        var players = TeamsOf(room).ToLookup(team => team.DoesForCountry(countryCode), team => team.players);
        return players[true].Append(GameData.maxPlayers).Min() - players[false].Append(0).Max();
    }

    public static string GetCorrectCountryForTeam(string? countryCode) =>
        !GameData.IsTeamMode ? ""
        : IfCountryIsSpecial(countryCode) ? countryCode!
        : REGULAR_TEAM_COUNTRY_SYMBOL;

    public static bool IfCountryIsSpecial(string? countryCode) =>
        countryCode is not null && SpecialCountries.Contains(countryCode);

    static IEnumerable<RoomCountryInfo> TeamsOf(RoomListing room) =>
        room.Properties.Get<RoomCountryInfo[]>(RoomKeys.Countries)?.OfType<RoomCountryInfo>() ?? [];

    static bool HasPlaceForUs(RoomListing room) =>
        TotalPlacesBusyInRoom(room) + (SquadFacade.InSquad ? SquadFacade.Players.Count - 1 : 0) < GameData.maxPlayers;

    static bool IsAvoided(string roomName) => avoidedRooms.GetValueOrDefault(roomName) > Time.RealPrecise;

    static bool Fits(RoomListing room, int level) =>
        !IsAvoided(room.Name)
        && room.Properties.Get<int>(RoomKeys.Level) == level
        && room.Properties.Get<int>(RoomKeys.Mode) == (int)GameData.Mode;

    static RoomListing? SearchRoom(int mapId, int group)
    {
        var level = GetMatchmakingGroup(group);
        DT.Log("Поиск комнат. Карта {0} Группа игрока: {1}", (GameManager.MapId)mapId, level);
        var matched = RoomInfoManager
            .AllRooms.Values.Where(room =>
                room.IsOpen && room.Properties.Get<int>(RoomKeys.Map) == mapId && Fits(room, level)
            )
            .Where(room => HasPlaceForUs(room) && RoomIsOpenForMe(room))
            .OrderBy(TotalPlacesBusyInRoom);
        return GetBestRoomFromMatched(matched, GetCorrectCountryForTeam(ProfileInfo.CountryCode));
    }
}
