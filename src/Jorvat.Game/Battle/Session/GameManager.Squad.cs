using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

// A squad enters together: its members confirm to the captain that they are there, and he hands them the team.
public sealed partial class GameManager
{
    /// <summary>Seconds.</summary>
    const float ShortestSquadWait = 20;

    /// <summary>The captain's note of who has answered, by profile id.</summary>
    Dictionary<int, bool> playerReadiness = [];

    bool allSquadPlayersAreReady = true;
    bool hasTeamFromCaptain;

    void IRelayListener.OnEvent(RelayEvent raised)
    {
        if (!IsBattleScene || SquadFacade.SquadController?.CommandIn(raised) is not { } message)
            return;

        var isFromCaptain = message.senderID == SquadFacade.Captain?.ID;
        if (message is { command: Command.START_BATTLE, data: int team and >= MatchMaker.NoTeam and <= 1 })
        {
            if (isFromCaptain)
                TakeStart(team);
        }
        else if (message.command != Command.READY || allSquadPlayersAreReady)
            return;
        else if (SquadFacade.IsCaptain)
            NoteReady(message.senderID);
        else if (isFromCaptain)
            SquadFacade.SquadController.SendCommandToOthers(Command.READY);
    }

    static IEnumerable<string> SquadMateIds() =>
        SquadFacade.Players.Where(member => member.ID != SquadFacade.MyPlayer?.ID).Select(member => $"{member.ID}");

    static IEnumerator ExiteIfNotAllSquadInRoom()
    {
        yield return Wait.Seconds(Math.Max(ShortestSquadWait, GameData.SquadSettings.waitingTime));
        if (BattleController.MyVehicle is null && !BattleController.IsBattleFinished)
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("squadCaptainHaveProblem"), AbandonSquadBattle);
    }

    static void AbandonSquadBattle(MessageBox.Answer answer)
    {
        BattleStatisticsManager.BattleStats["ConnectionFailed"] = 1;
        BattleStatisticsManager.BattleStats["RelayDisconnect"] = 1;
        var cause = SquadFacade.IsCaptain
            ? "У капитана проблеммы с подключением"
            : "У сопартийца проблемма с подключением";
        DisconnectFor(cause);
        Dispatcher.Send(EventId.RelayDisconnectWithCause, cause);
        // The backend may have opened the battle before the squad fell apart, and the next one must find a new room.
        Manager.BattleServer.EndBattle(BattleConnectManager.FAILURE_DISCONNECT_CAUSE);
        Multiplayer.LeaveRoom();
        ReturnToHangar();
    }

    IEnumerator WaitSquadPlayers()
    {
        allSquadPlayersAreReady = SquadFacade.Players.Count <= 1 || hasTeamFromCaptain;
        if (allSquadPlayersAreReady)
            yield break;

        playerReadiness = SquadFacade.Players.ToDictionary(member => member.ID, _ => false);
        SquadFacade.SquadController?.SendCommandToAll(Command.READY);
        yield return Wait.Until(() => allSquadPlayersAreReady);
    }

    /// <summary>A member often answers twice, and only the first time counts.</summary>
    void NoteReady(int memberId)
    {
        if (playerReadiness.GetValueOrDefault(memberId, true))
            return;
        playerReadiness[memberId] = true;
        if (!playerReadiness.ContainsValue(false))
            SquadFacade.SquadController?.SendCommandToAll(Command.START_BATTLE, matchedTeam);
    }

    /// <summary>
    /// The captain may take a member's late answer to the first exchange for one to the second. The team then comes
    /// before that member waits for it, and will not come again.
    /// </summary>
    void TakeStart(int team)
    {
        if (hasTeamFromCaptain)
            return;
        allSquadPlayersAreReady = true;
        matchedTeam = team;
        hasTeamFromCaptain = team != MatchMaker.NoTeam;
    }
}
