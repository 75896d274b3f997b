/*
 * Drives a squad as a state machine over the relay connection. CreateSquad and JoinSquad fix the
 * room's name and enter InSquadState, whose object joins that room; StartBattle leads to
 * InBattleState, and OnBattleEnded brings the player back. The state objects read and change what
 * is kept here, above all SquadRoomName, HasBeenInRoom and SquadPlayersInBattle. Commands to the
 * squad have to go out before SetState, because entering a state may leave the room.
 */
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Squads;

/// <summary>Carries a squad over the relay: its states steer the connection, and members publish their records there.</summary>
public partial class RelaySquadController : SquadController<RelayPlayerModel>, IRelayListener, IDisposable
{
    public delegate void StateChanged(State state);

    public enum State
    {
        NotInSquadState,
        InSquadState,
        BattlePreparingState,
        InBattleState,
        RoomsListenState,
    }

    State _currentState;
    /// <summary>
    /// Null until the first change of state, since SetState returns early for the starting value,
    /// NotInSquadState; Reconnect then does nothing.
    /// </summary>
    RelaySquadControllerState? _currentControllerState;
    /// <summary>
    /// Set by LeaveSquadWithReason during a battle, a later reason replacing an earlier one, and
    /// run once by OnBattleEnded.
    /// </summary>
    Action? _leaveAfterBattleAction;

    /// <summary>
    /// Runs before the first instance exists, so SendData is registered by the time the constructor
    /// starts listening.
    /// </summary>
    static RelaySquadController() =>
        Multiplayer.RegisterType<SendData>(SendData.TypeCode, SendData.Serialize, SendData.Deserialize);

    public RelaySquadController(RelayPlayerModel myPlayer)
        : base(myPlayer) => Multiplayer.Listen(this);

    public event StateChanged? OnStateChangedEvent;

    public string SquadRoomName { get; private set; } = "";

    /// <summary>From the start of a battle until all are back in the squad's room. Meanwhile nobody counts as lost.</summary>
    public bool SquadPlayersInBattle { get; private set; }

    /// <summary>The local player has been in this squad's room at least once.</summary>
    internal bool HasBeenInRoom { get; set; }

    internal bool IsInSquadRoom => Multiplayer.InRoom && Multiplayer.Room.Name == SquadRoomName;

    public State GetCurrentState() => _currentState;

    /// <summary>Entering a state may lead straight on to another, which then is the one that is announced.</summary>
    public void SetState(State state)
    {
        if (state == _currentState)
            return;
        _currentControllerState?.Dispose();
        // Stored before Enter, so that a nested SetState compares against this state and not the
        // one just left.
        _currentState = state;
        _currentControllerState = state switch
        {
            State.InSquadState => new InSquadState(this),
            State.BattlePreparingState => new BattlePreparingState(this),
            State.InBattleState => new InBattleState(this),
            State.RoomsListenState => new RoomListenState(this),
            _ => new NotInSquadState(this),
        };
        _currentControllerState.Enter();
        // Reads the field, not the parameter: after a nested change the inner call has already
        // announced the final state, and this line announces it again.
        OnStateChangedEvent?.Invoke(_currentState);
    }

    public virtual void Reconnect() => _currentControllerState?.Connect();

    public override void CreateSquad()
    {
        SquadRoomName = GetRoomName(MyPlayer);
        HasBeenInRoom = false;
        base.CreateSquad();
        MyPlayer.IsReady = true;
        SetState(State.InSquadState);
    }

    public override void JoinSquad(SquadModel<RelayPlayerModel> squadModel)
    {
        // The model needs its captain beforehand, as JoinByInvite sets him, because the room is
        // named after him: by default captain 42 gives squad_42.
        SquadRoomName = GetRoomName(squadModel.Captain!);
        HasBeenInRoom = false;
        base.JoinSquad(squadModel);
        SetState(State.InSquadState);
    }

    public override void LeaveSquad()
    {
        SendCommandToOthers(IsCaptain ? Command.DISSOLVE_SQUAD : Command.Leave);
        SquadPlayersInBattle = false;
        base.LeaveSquad();
        SetState(State.NotInSquadState);
    }

    /// <summary>A running battle is fought to its end first.</summary>
    public override void LeaveSquadWithReason(LeaveReasons reason)
    {
        if (_currentState == State.InBattleState)
            _leaveAfterBattleAction = () => LeaveSquadWithReason(reason);
        else
            base.LeaveSquadWithReason(reason);
    }

    /// <summary>The member leaves by himself when he hears of it.</summary>
    public override void KickPlayer(int playerID)
    {
        if (IsCaptain)
            SendCommandToAll(Command.KICK, playerID);
    }

    public override void StartBattle(object? data)
    {
        // Has to precede SetState, because InBattleState leaves the room on entry.
        if (IsCaptain)
            SendCommandToOthers(Command.GO_TO_BATTLE, data);
        SquadPlayersInBattle = InSquad;
        base.StartBattle(data);
        SetState(State.InBattleState);
    }

    /// <summary>Also ends the preparation of a battle that never began.</summary>
    public override void OnBattleEnded()
    {
        if (_currentState is State.NotInSquadState or State.InSquadState)
            return;
        if (IsCaptain)
            SendCommandToOthers(Command.BATTLE_CANCELED);
        // The state changes before the postponed leave runs; while still in InBattleState,
        // LeaveSquadWithReason would only postpone itself again.
        SetState(InSquad ? State.InSquadState : State.NotInSquadState);
        (var leave, _leaveAfterBattleAction) = (_leaveAfterBattleAction, null);
        leave?.Invoke();
    }

    public bool CheckAllPlayersInRoom() => InSquad && Squad.Players.All(member => IsInRoom(member.ID));

    /// <summary>False while another search runs.</summary>
    public bool FindPlayers(IEnumerable<string> userIds, Action<IReadOnlyList<FoundPlayer>> callback) =>
        Multiplayer.FindPlayers(userIds, callback);

    public void Dispose()
    {
        _currentControllerState?.Dispose();
        Multiplayer.StopListening(this);
    }

    internal static bool IsInRoom(int playerID) =>
        Multiplayer.Room?.Players.Any(player => RelayPlayerModel.IdOf(player) == playerID) == true;

    internal void NoteWhoIsBack()
    {
        // Only the squad's own room counts, since a battle's room can hold the same members. In a
        // squad of three, two present leave the flag set, and the third's arrival clears it.
        if (IsInSquadRoom && CheckAllPlayersInRoom())
            SquadPlayersInBattle = false;
    }

    protected virtual string GetRoomName(RelayPlayerModel captain) => $"squad_{captain.ID}";

    protected override SquadModel<RelayPlayerModel> CreateNewSquadModel() => new RelayPlayerModelSquad();

    protected override void LinkSquad(SquadModel<RelayPlayerModel> model)
    {
        base.LinkSquad(model);
        model.OnPlayerUpdated += OnPlayerUpdated;
        // The one removed may be the last who was missing, which leaves the rest complete.
        model.OnRemovePlayer += _ => NoteWhoIsBack();
    }

    protected virtual void OnPlayerUpdated(RelayPlayerModel player)
    {
        // A client publishes its own record alone, so updates of squad mates stop here.
        if (player.ID != MyPlayer.ID)
            return;
        Multiplayer.NickName = player.NickName;
        Multiplayer.SetOwnProperties(player.GetPlayerParameters());
    }
}
