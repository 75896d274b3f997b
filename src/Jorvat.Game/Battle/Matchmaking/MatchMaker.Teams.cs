using System.Diagnostics.CodeAnalysis;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Battle;

// The master's choice of a team for every player and bot that joins.
public static partial class MatchMaker
{
    public const int NoTeam = -1;

    /// <summary>The player ids in teams 0 and 1, and under -1 those without a team.</summary>
    public static readonly Dictionary<int, List<int>> PlayersCountByTeams = new()
    {
        [NoTeam] = [],
        [0] = [],
        [1] = [],
    };

    public static int MaxPlayersPerTeam => GameData.maxPlayers / 2;

    static RoomCountryInfo[]? CurrentTeams => Multiplayer.Room?.Properties.Get<RoomCountryInfo[]>(RoomKeys.Countries);

    public static void ResetTeams()
    {
        foreach (var members in PlayersCountByTeams.Values)
            members.Clear();
    }

    public static void AssignToTeam(int playerId, int team)
    {
        RemoveFromTeams(playerId);
        PlayersCountByTeams.GetValueOrDefault(team)?.Add(playerId);
    }

    public static void RemoveFromTeams(int playerId)
    {
        foreach (var members in PlayersCountByTeams.Values)
            members.Remove(playerId);
    }

    /// <summary>Finds one team for a newcomer and the squad mates who came with him, or <see cref="NoTeam"/>.</summary>
    public static int GetTeamForNewPlayer(TankData playerData, int[]? playersWithoutCaptain = null)
    {
        var mates = playersWithoutCaptain ?? [];
        var team = GetTeamIdForNewPlayer(playerData, mates.Length);
        if (team == NoTeam)
            return team;

        var isBot = BotDispatcher.IsBotId(playerData.playerId);
        CreateTeamIfNeeded(GetCorrectCountryForTeam(playerData.country), team, isBot);
        // Their vehicles take a while to appear, and meanwhile their places must not be given away again.
        if (!isBot)
            foreach (
                var id in mates.Append(playerData.playerId).Where(id => !BattleController.allVehicles.ContainsKey(id))
            )
                AssignToTeam(id, team);
        return team;
    }

    public static int GetTeamIdForNewPlayer(TankData playerData, int squadMates)
    {
        if (!GameData.IsTeamMode)
            return 0;
        if (BattleConnectManager.Instance?.GetDisconnectInfoForPlayer(playerData.profileId) is { } returning)
            return returning.TeamId;
        if (CurrentTeams is not { } teams)
            return 0;
        if (!CheckRoomCountryInfoArray(teams))
            return NoTeam;

        var isBot = BotDispatcher.IsBotId(playerData.playerId);
        var members = CountTeamMembers(livePlayers: !isBot);
        var preferred = members[1] < members[0] ? 1 : 0;
        if (isBot)
            return preferred;

        // A player of a special country has one choice only: the first team that is open to it.
        var isSpecial = IfCountryIsSpecial(playerData.country);
        int[] order = isSpecial ? [0, 1] : [preferred, 1 - preferred];
        return order
            .Where(team => teams[team].DoesForCountry(playerData.country))
            .Take(isSpecial ? 1 : 2)
            .FirstOrDefault(team => MakeRoom(team, squadMates + 1), NoTeam);
    }

    /// <summary>The first player of a shared team gives it his country.</summary>
    public static void CreateTeamIfNeeded(string country, int team, bool forBot)
    {
        if (CurrentTeams is not { } teams || teams.ElementAtOrDefault(team) is not { IsShared: true })
            return;

        if (!forBot)
            teams[team].countryName = country;
        Multiplayer.Room?.SetProperty(RoomKeys.Countries, teams);
    }

    /// <summary>The members of teams 0 and 1, those for whom a place is kept among them.</summary>
    /// <param name="livePlayers">Leaves the bots out.</param>
    public static int[] CountTeamMembers(bool livePlayers)
    {
        var absent = Multiplayer.Room?.Properties.Get<PlayerDisconnectInfo[]>(RoomKeys.BusyList) ?? [];
        return
        [
            Present(0) + absent.Count(player => player is { TeamId: 0 }),
            Present(1) + absent.Count(player => player is { TeamId: not 0 }),
        ];

        int Present(int team) => PlayersCountByTeams[team].Count(id => !livePlayers || !BotDispatcher.IsBotId(id));
    }

    /// <summary>Removes that many bots from a team, or none at all.</summary>
    /// <remarks>For a squad, which cannot be split, even the last bots go: they come back in the other team.</remarks>
    public static bool KickBotFromTeam(int team, int needKickCount, bool forSquad = false)
    {
        if (!forSquad && GameData.minBotCount >= TotalBotsInThisRoom())
            return false;

        // A bot that has just been removed is out of its team at once, though its vehicle lasts to the frame's end.
        var bots = BattleController
            .allVehicles.Values.Where(vehicle =>
                vehicle.IsBot && PlayersCountByTeams[team].Contains(vehicle.data.playerId)
            )
            .Take(needKickCount)
            .ToList();
        if (bots.Count < needKickCount)
            return false;

        foreach (var bot in bots)
        {
            RemoveFromTeams(bot.data.playerId);
            BotDispatcher.RemoveBot(bot, true);
        }
        return true;
    }

    public static int TotalBotsInThisRoom()
    {
        if (Multiplayer.Room is { } room)
            return room.Properties.Get<int>(RoomKeys.BotCount);

        DT.LogError("There is no room to count the bots of");
        return -1;
    }

    public static bool CheckRoomCountryInfoArray([NotNullWhen(true)] RoomCountryInfo[]? teams)
    {
        if (teams is [not null, not null, ..])
            return true;

        DT.LogError(teams is null ? "RoomCountryInfo[] is NULL" : "Incorrect RoomCountryInfo[] length");
        return false;
    }

    static bool MakeRoom(int team, int needed)
    {
        var lacking = CountTeamMembers(livePlayers: false)[team] + needed - MaxPlayersPerTeam;
        return lacking <= 0 || KickBotFromTeam(team, lacking, forSquad: needed > 1);
    }
}
