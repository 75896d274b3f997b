/*
 * Leads the client out of a battle's room, passes news of the room on as events and, on the
 * master, frees places whose time has run out. A planned exit goes through ForcedDisconnect: its
 * routine sends a notice, and State carries the answer back to the loop that waits for it. A lost
 * connection or a failed room creation ends in OnConnectionEnded, where HasLeft lets only the
 * first report act. Becoming master starts the busy list check, which rewrites the room's records
 * and the dictionary from which MatchMaker gives a returning player his former team.
 */
using Jorvat.Game.Onboarding;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;

namespace Jorvat.Game.Battle;

/// <summary>Turns the relay's news of the room into events, and leads every exit from a battle's room.</summary>
public sealed class BattleConnectManager : Component, IRelayListener
{
    public const string NORMAL_DISCONNECT_CAUSE = "NormalDisconnectForUserRequest";
    public const string FAILURE_DISCONNECT_CAUSE = "FailureDisconnect";

    // All in seconds.
    const float RECONNECT_DELAY = 0.5f;
    const float RECONNECT_REPEAT_INTERVAL = 2;
    const float MAX_MASTER_RESPONSE_WAITING = 3;

    readonly Dictionary<string, object?> storeForReconnect = [];
    /// <summary>
    /// Keyed by the record's InnerId, which GetDisconnectInfoForPlayer looks up as a profile id.
    /// </summary>
    readonly Dictionary<int, PlayerDisconnectInfo> disconnectDictionary = [];
    Routine? busyListCheck;

    public static BattleConnectManager? Instance => Sole<BattleConnectManager>.Instance;

    /// <summary>
    /// Joining a room and the appearance of the own vehicle change it only from the early states,
    /// so a late event cannot undo an exit that has begun.
    /// </summary>
    public CatcherState State { get; private set; }

    /// <summary>The actor who was told last that this client leaves.</summary>
    public int NoticeReceiver { get; private set; }

    /// <summary>The connection has ended, on purpose or not, and that has been dealt with.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>The row with which the own vehicle's next spawn continues.</summary>
    public PlayerStat? MyLastPlayerStat { get; set; }

    /// <summary>Says goodbye to the master, waits briefly for his answer and disconnects.</summary>
    public void ForcedDisconnect(string cause, bool exitState = false, Action? afterDisconnectCallback = null)
    {
        SignalManager.Bus.Fire(new BattleLeftSignal(cause, exitState));
        StartRoutine(Disconnecting(afterDisconnectCallback));
    }

    /// <summary>No room can be had, which ends like a lost connection.</summary>
    public void GiveUpConnection()
    {
        // If this is also reported through OnDisconnected, HasLeft makes the second of the two
        // calls do nothing.
        Multiplayer.Disconnect();
        OnConnectionEnded();
    }

    /// <summary>Keeps a value for the next instance of the own vehicle.</summary>
    public void StoreValue(string name, object? value) => storeForReconnect[name] = value;

    public bool GetStoredValue(string name, out object? value) => storeForReconnect.TryGetValue(name, out value);

    public PlayerDisconnectInfo? GetDisconnectInfoForPlayer(int profileId) =>
        disconnectDictionary.GetValueOrDefault(profileId);

    void IRelayListener.OnJoinedRoom()
    {
        if (State == CatcherState.Sleep)
            State = CatcherState.InRoom;
        Dispatcher.Send(EventId.RelayJoinedRoom, new EventInfo_SimpleEvent());
    }

    /// <summary>
    /// True marks a room that this client has just created, false in OnMasterClientSwitched one
    /// that it has taken over.
    /// </summary>
    void IRelayListener.OnCreatedRoom() => Dispatcher.Send(EventId.NowImMaster, true);

    void IRelayListener.OnCreateRoomFailed(RoomRefusal reason, string message)
    {
        SignalManager.Bus.Fire(new RelayCreateRoomFailedSignal(message));
        GiveUpConnection();
    }

    void IRelayListener.OnMasterClientSwitched(RelayPlayer master)
    {
        if (master.IsLocal)
            Dispatcher.Send(EventId.NowImMaster, false);
    }

    void IRelayListener.OnPlayerEnteredRoom(RelayPlayer player)
    {
        if (!player.IsLocal)
            Dispatcher.Send(EventId.NewPlayerConnected, player.ActorNumber);
    }

    /// <summary>
    /// Tells only of an exit that was meant. Disconnecting sets the state before it disconnects, so
    /// the event still goes out when no answer came.
    /// </summary>
    void IRelayListener.OnLeftRoom()
    {
        if (State == CatcherState.ForcedDisconnect)
            Dispatcher.Send(EventId.LeftRoom, new EventInfo_SimpleEvent());
    }

    void IRelayListener.OnDisconnected(DisconnectCause cause) => OnConnectionEnded();

    protected override void OnCreated()
    {
        Sole<BattleConnectManager>.Instance = this;
        Multiplayer.Listen(this);
        SignalManager.Bus.Subscribe<SignalResponseBattleClosed>(OnBattleClosed);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.NowImMaster, OnImMaster);
        this.Listen(EventId.NormalDisconnectNotice, OnDisconnectNotice);
        this.Listen(EventId.MasterDisconnectAnswer, OnMasterAnswer);
    }

    protected override void OnQuitting()
    {
        // Also releases a goodbye that is still waiting, while HasLeft keeps the end of the
        // connection from being reported as trouble.
        State = CatcherState.ForcedDisconnect;
        HasLeft = true;
    }

    protected override void OnDestroyed() => SignalManager.Bus.Unsubscribe<SignalResponseBattleClosed>(OnBattleClosed);

    /// <summary>
    /// Runs on the client that got the notice. If the leaver has no vehicle here, no answer is sent
    /// and he waits until his time is up.
    /// </summary>
    static void OnDisconnectNotice(int leaver)
    {
        if (BattleController.allVehicles.ContainsKey(leaver))
            Dispatcher.Send(
                EventId.MasterDisconnectAnswer,
                new EventInfo_SimpleEvent(),
                Dispatcher.EventTargetType.ToSpecific,
                leaver
            );
    }

    void OnBattleClosed() => ForcedDisconnect("Battle closed", false);

    void OnMainTankAppeared()
    {
        if (State is CatcherState.Sleep or CatcherState.InRoom)
            State = CatcherState.InBattle;
    }

    /// <summary>An answer that nobody asked for would stop the battle's clock for good.</summary>
    void OnMasterAnswer()
    {
        if (State == CatcherState.WaitingMasterResponse)
            State = CatcherState.ForcedDisconnect;
    }

    /// <summary>
    /// Reached from OnDisconnected and GiveUpConnection, possibly for the same loss.
    /// </summary>
    void OnConnectionEnded()
    {
        if (HasLeft)
            return;

        // Set before the next check, so that a normal disconnect counts as left too, though it
        // raises no trouble events.
        HasLeft = true;
        if (BattleController.Instance is { NormalDisconnect: true })
            return;

        // Ends the busy list check and also a goodbye that is still waiting, whose callback then
        // does not run.
        StopAllRoutines();
        CancelAllCalls();
        BattleStatisticsManager.BattleStats["RelayDisconnect"] = 1;
        // Counts as failed only if the connection ended before the player was in battle.
        BattleStatisticsManager.BattleStats["ConnectionFailed"] = BattleController.PlayerInBattle ? 0 : 1;
        DT.LogError("The connection to the relay was lost");
        Dispatcher.Send(EventId.RelayDisconnectWithCause, "Disconnect due to communication problems");
        Dispatcher.Send(EventId.TroubleDisconnect, new EventInfo_SimpleEvent());
    }

    IEnumerator Disconnecting(Action? afterDisconnect)
    {
        SendNotice();
        State = CatcherState.WaitingMasterResponse;
        // The tutorial ends its offline connection first, so no answer can come.
        var limit = Time.Now + (BattleTutorial.Instance == null ? MAX_MASTER_RESPONSE_WAITING : 0);
        // Ends on the answer or after three seconds. In the tutorial the limit is the present
        // moment, so the loop body never runs and the exit goes on without losing a frame.
        while (State != CatcherState.ForcedDisconnect && Time.Now < limit)
            yield return null;
        // Needed when time ran out, and must precede the disconnect, since OnLeftRoom looks at it.
        State = CatcherState.ForcedDisconnect;
        Multiplayer.Disconnect();
        afterDisconnect?.Invoke();
    }

    /// <summary>A master tells his heir, who is the player who has been in the room longest.</summary>
    void SendNotice()
    {
        if (Multiplayer.Room is not { } room)
            return;

        // A master who is alone has no heir, so the receiver falls back to the room's master, who
        // is himself.
        NoticeReceiver = (Multiplayer.IsMaster ? room.Others.FirstOrDefault() ?? room.Master : room.Master).ActorNumber;
        Dispatcher.Send(
            EventId.NormalDisconnectNotice,
            BattleController.MyPlayerId,
            Dispatcher.EventTargetType.ToSpecific,
            NoticeReceiver
        );
    }

    void OnImMaster()
    {
        // Mastership can be announced more than once, and a second routine beside the first would
        // trim the same list twice.
        busyListCheck?.Stop();
        busyListCheck = StartRoutine(CheckBusyList());
    }

    IEnumerator CheckBusyList()
    {
        // The first look comes after half a second, then one every two seconds until the client is
        // out of the room. An expired record can therefore hold its place for about two seconds
        // more.
        yield return Wait.Seconds(RECONNECT_DELAY);
        while (Multiplayer.InRoom)
        {
            TrimBusyList(Multiplayer.Room);
            yield return Wait.Seconds(RECONNECT_REPEAT_INTERVAL);
        }
    }

    /// <summary>Frees the places that were kept for players who have not come back in time.</summary>
    void TrimBusyList(RelayRoom room)
    {
        if (room.Properties.Get<PlayerDisconnectInfo?[]>(RoomKeys.BusyList) is not { } records)
            return;

        // Null entries are dropped along with expired ones. Of three entries, one null and one
        // expired, a single record is kept, and the differing lengths cause a write.
        var kept = records
            .OfType<PlayerDisconnectInfo>()
            .Where(record => record.ReconnectTill >= Multiplayer.Time)
            .ToArray();
        // Without this the room's properties would be sent again on every round, even with nothing
        // changed.
        if (kept.Length == records.Length)
            return;

        disconnectDictionary.Clear();
        foreach (var record in kept)
            disconnectDictionary[record.InnerId] = record;
        // Both go in one call because the lobby counts busy places from ReservedPlaces alone, and
        // it must agree with the list. An empty list is stored as null, at which the next round
        // returns early.
        room.SetProperties(
            new() { [RoomKeys.BusyList] = kept.Length > 0 ? kept : null, [RoomKeys.ReservedPlaces] = kept.Length }
        );
        Dispatcher.Send(EventId.RoomBusyListTrimmed, new EventInfo_SimpleEvent());
    }
}
