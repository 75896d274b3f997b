using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;

namespace Jorvat.Game.Squads;

/// <summary>One state of the squad controller. It hears the relay from its construction to its disposal.</summary>
abstract class RelaySquadControllerState : IRelayListener, IDisposable
{
    protected const int RECONNECT_COUNT = 10;
    protected const float RECONNECT_SECONDS_INTERVAL = 3;

    /// <summary>Checks that a captain gets while he chooses a map, which may take him 40 seconds.</summary>
    protected const int ChoosingCaptainChecks = 2 * RECONNECT_COUNT;

    protected readonly RelaySquadController squadController;

    Routine? captainWait;

    protected RelaySquadControllerState(RelaySquadController controller)
    {
        squadController = controller;
        Multiplayer.Listen(this);
    }

    protected SquadModel<RelayPlayerModel>? Squad => squadController.Squad;
    protected RelayPlayerModel MyPlayer => squadController.MyPlayer;
    protected bool IsCaptainInRoom => Squad?.Captain is { } captain && RelaySquadController.IsInRoom(captain.ID);

    /// <summary>The members who are not the local player.</summary>
    protected IEnumerable<RelayPlayerModel> Mates => (Squad?.Players ?? []).Where(member => member.ID != MyPlayer.ID);

    /// <summary>Leaves out the local player's own lost connection, which the relay keeps for a while.</summary>
    protected IEnumerable<RelayPlayerModel> OthersInRoom =>
        (Multiplayer.Room?.Others ?? []).Select(RecordOfOther).OfType<RelayPlayerModel>();

    /// <summary>Runs once this is the controller's state, and may switch it again.</summary>
    public abstract void Enter();

    public virtual void Dispose()
    {
        captainWait?.Stop();
        Multiplayer.StopListening(this);
    }

    /// <summary>Does nothing in the loading scene, which has no link to the relay of its own.</summary>
    public void Connect()
    {
        var needsConnection = squadController.GetCurrentState() != RelaySquadController.State.NotInSquadState;
        if (needsConnection && !Multiplayer.IsReady && !Multiplayer.IsOffline)
            GameManager.Instance?.ConnectToRelay();
    }

    public virtual void OnConnectedToMaster()
    {
        if (!Multiplayer.IsOffline)
            Multiplayer.JoinLobby();
    }

    public virtual void OnDisconnected(DisconnectCause cause) { }

    public virtual void OnRegionListReceived(IReadOnlyList<RelayRegion> regions) { }

    public virtual void OnJoinedLobby() { }

    public virtual void OnJoinedRoom() { }

    public virtual void OnJoinRoomFailed(RoomRefusal reason, string message) { }

    public virtual void OnPlayerEnteredRoom(RelayPlayer player) { }

    public virtual void OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed)
    {
        if (Squad is { } squad && RecordOfOther(player) is { } record)
            squad.UpdatePlayer(record);
    }

    /// <summary>A player who has reconnected is in the room twice, and the end of his old connection means nothing.</summary>
    public void OnPlayerLeftRoom(RelayPlayer player)
    {
        if (
            RelayPlayerModel.IdOf(player) is { } id
            && Squad?.GetPlayerByID(id) is { } member
            && !RelaySquadController.IsInRoom(id)
        )
            OnMemberLeftRoom(member);
    }

    protected static void Disconnect()
    {
        if (!Multiplayer.IsOffline && Multiplayer.IsConnected)
            Multiplayer.Disconnect();
    }

    protected virtual void OnMemberLeftRoom(RelayPlayerModel member) { }

    protected void JoinSquadRoom() =>
        Multiplayer.JoinOrCreateRoom(squadController.SquadRoomName, new() { IsVisible = false });

    protected RelayPlayerModel? RecordOfOther(RelayPlayer player) =>
        RelayPlayerModel.IdOf(player) == MyPlayer.ID ? null : RelayPlayerModel.From(player);

    /// <summary>The squad is over unless one of these checks finds the captain in the room.</summary>
    protected void WaitForCaptain(int checks)
    {
        captainWait?.Stop();
        captainWait = RoutineHelper.Start(CaptainWait(checks));
    }

    IEnumerator CaptainWait(int checks)
    {
        for (; checks > 0; checks--)
        {
            yield return Wait.Seconds(RECONNECT_SECONDS_INTERVAL);
            if (IsCaptainInRoom)
                yield break;
        }
        squadController.LeaveSquadWithReason(LeaveReasons.Dissolved);
    }
}
