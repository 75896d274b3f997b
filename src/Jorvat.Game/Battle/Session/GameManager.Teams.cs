/*
 * Assigns a team to a newcomer by a question and an answer between clients. RequestTeam sends
 * FirstRequestToMaster and polls matchedTeam; on the master OnFirstRequestToMaster picks a team
 * and sends TakeYourTeamId back, whose listener writes that field. A refusal or silence marks the
 * room as one to avoid and disconnects the client. The master also keeps the room's member counts
 * by country up to date.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

// The newcomer's request for a team, and the master's side of it.
public sealed partial class GameManager
{
    /// <summary>Seconds that a newcomer waits for the master to name his team, and again his spawn point.</summary>
    public const float MAX_ENTER_ROOM_WAITING = 6;

    /// <summary>
    /// Must differ from NoTeam, so that silence can be told from the master's refusal.
    /// </summary>
    const int AwaitingTeam = -2;

    /// <summary>
    /// A team from 0 up, or a negative mark for none or still waiting. Test for &gt;= 0 and not
    /// just against NoTeam.
    /// </summary>
    int matchedTeam = MatchMaker.NoTeam;

    public static int MatchedTeam => Instance?.matchedTeam ?? MatchMaker.NoTeam;

    /// <summary>
    /// Only reports and announces the cause. Leaving the room is up to the caller.
    /// </summary>
    public static void DisconnectFor(string cause)
    {
        Manager.ReportStats(
            "battle",
            "disconnect",
            new Dictionary<string, string> { ["tankId"] = $"{ProfileInfo.CurrentVehicle}", ["cause"] = cause }
        );
        Dispatcher.Send(EventId.RelayDisconnectWithCause, cause);
    }

    /// <summary>Frees a place that was promised to somebody who left before his vehicle appeared.</summary>
    void IRelayListener.OnPlayerLeftRoom(RelayPlayer player) => MatchMaker.RemoveFromTeams(player.ActorNumber);

    static void OnFirstRequestToMaster(TeamRequest request)
    {
        if (!Multiplayer.IsMaster)
            return;

        // Mates who left after the request was sent are dropped: of actors 3 and 5, with 5 gone,
        // only 3 counts.
        var team = MatchMaker.GetTeamForNewPlayer(
            request.Player,
            [.. request.Mates.OfType<int>().Where(mate => Multiplayer.Room?.Find(mate) is not null)]
        );
        Dispatcher.Send(EventId.TakeYourTeamId, team, Dispatcher.EventTargetType.ToSpecific, request.Player.playerId);
    }

    static void RecalcCountryMembers()
    {
        if (!Multiplayer.IsMaster || !Multiplayer.InRoom || BattleController.IsBattleFinished)
            return;

        var counts = MatchMaker.CountTeamMembers(livePlayers: true);
        // Names and counts are paired by team index, and Zip stops at the shorter list. An empty
        // slot gets an empty name but still its count.
        if (Multiplayer.Room.Properties.Get<RoomCountryInfo?[]>(RoomKeys.Countries) is { } teams)
            Multiplayer.Room.SetProperty(
                RoomKeys.Countries,
                teams.Zip(counts, (team, players) => new RoomCountryInfo(team?.countryName ?? "", players)).ToArray()
            );
    }

    /// <summary>A half-empty room has a place for everybody, whatever its master says.</summary>
    void AvoidFromNowOn(RelayRoom room)
    {
        if (matchedTeam == AwaitingTeam || room.PlayerCount <= MatchMaker.MaxPlayersPerTeam)
            MatchMaker.AvoidAsDead(room.Name);
        else
            MatchMaker.Avoid(room.Name);
    }

    IEnumerator RequestTeam(TankData player)
    {
        // Relay user ids are profile ids as text, so mates are matched by text and then sent as
        // actor numbers, which the master can look up.
        var mateIds = SquadMateIds().ToHashSet();
        var mates = (Multiplayer.Room?.Others ?? []).Where(other => mateIds.Contains(other.UserId));
        // Marked before sending, or a quick answer would be overwritten and the wait would run its
        // full 6 seconds.
        matchedTeam = AwaitingTeam;
        Dispatcher.Send(
            EventId.FirstRequestToMaster,
            new TeamRequest(player, [.. mates.Select(mate => mate.ActorNumber)]),
            Dispatcher.EventTargetType.ToMaster
        );
        for (var limit = Time.Now + MAX_ENTER_ROOM_WAITING; matchedTeam == AwaitingTeam && Time.Now < limit; )
            yield return null;
        if (matchedTeam >= 0)
            yield break;

        if (Multiplayer.Room is { } room)
            AvoidFromNowOn(room);
        var cause = matchedTeam == AwaitingTeam ? "NoResponseFromMaster" : "NoPlaceInRoomForPlayer";
        DisconnectFor(cause);
        BattleConnectManager.Instance!.ForcedDisconnect(cause, false);
    }
}
