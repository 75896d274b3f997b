using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;

namespace Jorvat.Game.Squads;

/// <summary>Keeps the player in the squad's hidden room, and the squad in step with who is there.</summary>
sealed class InSquadState(RelaySquadController controller) : RelaySquadControllerState(controller)
{
    /// <summary>The property of a player who has lost his connection to the squad's room.</summary>
    const string RECONNECT_KEY = "isReconnect";
    const int JoinRetries = 4;

    /// <summary>Nine minutes, which outlast a prolonged battle: a captain who is not home may fight on, or have quit.</summary>
    const int FightingCaptainChecks = 18 * RECONNECT_COUNT;

    readonly Dictionary<int, Routine> memberWaits = [];
    Routine? reconnecting;
    int _joinRoomFailedCounter;

    public override void Enter()
    {
        Multiplayer.IsOffline = false;
        Multiplayer.SetOwnProperties(MyPlayer.GetPlayerParameters());
        if (!Multiplayer.IsReady)
            Connect();
        else if (Multiplayer.InLobby)
            JoinSquadRoom();
        else if (!Multiplayer.InRoom)
            Multiplayer.JoinLobby();
        else if (!squadController.IsInSquadRoom)
            Multiplayer.LeaveRoom();
        // A member has turned a page while his captain is away, choosing a map.
        else if (!IsCaptainInRoom)
            WaitForCaptain(ChoosingCaptainChecks);
    }

    /// <summary>Waits for members go on.</summary>
    public override void Dispose()
    {
        Multiplayer.LocalPlayer.Properties.Remove(RECONNECT_KEY);
        reconnecting?.Stop();
        base.Dispose();
    }

    public override void OnJoinedLobby() => JoinSquadRoom();

    public override void OnRegionListReceived(IReadOnlyList<RelayRegion> regions) => Disconnect();

    /// <summary>The relay drops whoever stays in a squad's room after the backend has let him go.</summary>
    public override void OnDisconnected(DisconnectCause cause)
    {
        if (cause == DisconnectCause.NotAuthorised && squadController.HasBeenInRoom)
            squadController.LeaveSquadWithReason(LeaveReasons.Dissolved);
        else if (reconnecting is not { IsRunning: true })
            reconnecting = RoutineHelper.Start(Reconnect());
    }

    /// <summary>The relay admits only those whom the backend still counts as members.</summary>
    public override void OnJoinRoomFailed(RoomRefusal reason, string message)
    {
        if (reason == RoomRefusal.NotAdmitted)
            squadController.LeaveSquadWithReason(
                CarriesReconnectMark(Multiplayer.LocalPlayer) ? LeaveReasons.EthernetFailed : LeaveReasons.Dissolved
            );
        else if (_joinRoomFailedCounter++ < JoinRetries)
            JoinSquadRoom();
        else
        {
            DT.LogError("Не смог зайти в комнату");
            squadController.LeaveSquadWithReason(LeaveReasons.EthernetFailed);
        }
    }

    public override void OnJoinedRoom()
    {
        reconnecting?.Stop();
        _joinRoomFailedCounter = 0;
        if (!squadController.IsInSquadRoom || Squad is not { Captain: { } captain } squad)
        {
            Multiplayer.LeaveRoom();
            DT.LogError("room name invalid");
            return;
        }

        squadController.HasBeenInRoom = true;
        ReadRoom(squad);
        // A member must declare himself ready anew, and the captain is ready as long as he is there.
        if (!squadController.IsCaptain)
            MyPlayer.IsReady = false;
        captain.IsReady = IsCaptainInRoom;
        // On the map page he was in no room, and could not call the battle off.
        if (squadController.IsCaptain)
            squadController.SendCommandToOthers(Command.BATTLE_CANCELED);

        CallTheRoll();
    }

    public override void OnPlayerEnteredRoom(RelayPlayer player)
    {
        if (Squad is not { } squad || RecordOfOther(player) is not { } record)
            return;
        if (squad.ContainsPlayer(record))
            squad.UpdatePlayer(record);
        else if (CarriesReconnectMark(player))
            KickAsCaptain(record.ID);
        else if (IsCaptainInRoom)
            squad.AddPlayer(record);
        squadController.NoteWhoIsBack();
    }

    protected override void OnMemberLeftRoom(RelayPlayerModel member)
    {
        member.IsReady = false;
        if (member == Squad?.Captain)
        {
            WaitForCaptain(RECONNECT_COUNT);
            return;
        }
        memberWaits.GetValueOrDefault(member.ID)?.Stop();
        memberWaits[member.ID] = RoutineHelper.Start(WaitForMember(member.ID));
    }

    static bool CarriesReconnectMark(RelayPlayer player) => player.Properties.ContainsKey(RECONNECT_KEY);

    void ReadRoom(SquadModel<RelayPlayerModel> squad)
    {
        foreach (var mate in Mates)
            mate.IsReady = false;
        foreach (var record in OthersInRoom)
            if (squad.ContainsPlayer(record))
                squad.UpdatePlayer(record);
            else
                squad.AddPlayer(record);
    }

    /// <summary>After a battle the others may still be on their way home. At any other time, who is missing is out.</summary>
    void CallTheRoll()
    {
        switch (squadController.SquadPlayersInBattle, IsCaptainInRoom)
        {
            case (true, true):
                squadController.NoteWhoIsBack();
                break;
            case (true, false):
                WaitForCaptain(FightingCaptainChecks);
                break;
            case (false, false):
                squadController.LeaveSquadWithReason(LeaveReasons.SquadPreparingToBattle);
                break;
            case (false, true):
                foreach (var absent in Mates.Where(member => !RelaySquadController.IsInRoom(member.ID)))
                    Drop(absent.ID);
                break;
        }
    }

    void KickAsCaptain(int playerID)
    {
        if (squadController.IsCaptain)
            squadController.KickPlayer(playerID);
    }

    void Drop(int playerID)
    {
        KickAsCaptain(playerID);
        Squad?.RemovePlayer(playerID);
    }

    IEnumerator Reconnect()
    {
        if (squadController.HasBeenInRoom)
            Multiplayer.SetOwnProperty(RECONNECT_KEY, true);
        for (var attempt = 1; attempt <= RECONNECT_COUNT; attempt++)
        {
            DT.LogError("Reconnecting to the squad, attempt {0}", attempt);
            Connect();
            yield return Wait.Seconds(RECONNECT_SECONDS_INTERVAL);
            if (Multiplayer.IsReady)
                yield break;
        }
        MyPlayer.IsReady = false;
        squadController.LeaveSquadWithReason(LeaveReasons.EthernetFailed);
    }

    IEnumerator WaitForMember(int playerID)
    {
        for (var check = 0; check < RECONNECT_COUNT; check++)
        {
            yield return Wait.Seconds(RECONNECT_SECONDS_INTERVAL);
            if (
                !Multiplayer.InRoom
                || Squad?.ContainsPlayer(playerID) != true
                || RelaySquadController.IsInRoom(playerID)
            )
                yield break;
        }
        DT.LogError("Player {0} disconnected", playerID);
        Drop(playerID);
    }
}
