/*
 * Sends squad commands as relay events and carries out those received. OnEvent passes each event
 * through CommandIn, obeys three commands from any member, and leaves the rest to ObeyCaptain if
 * the captain sent them. Outgoing commands all end in SendCommand, which names the local player as
 * sender, since CommandIn on the other side compares that id with the room's.
 */
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Squads;

// Commands travel in whichever room the player is in; outside one they go nowhere.
public partial class RelaySquadController
{
    public const byte SQUAD_COMMANDS_EVENT_CODE = 2;

    /// <summary>With the id of the member who is short of fuel.</summary>
    public event EventWithParameter<int>? OnPlayerNotEnoughFuel;

    public void SendCommandToAll(Command command, object? data = null, Action? afterAction = null) =>
        SendCommand(command, data, afterAction, Receivers.All);

    public void SendCommandToOthers(Command command, object? data = null, Action? afterAction = null) =>
        SendCommand(command, data, afterAction, Receivers.Others);

    public void SendCommandTo(int actorID, Command command, object? data = null, Action? afterAction = null) =>
        SendCommand(command, data, afterAction, Receivers.Listed, actorID);

    /// <summary>The command in an event, if it comes from the member whom it names as its sender.</summary>
    public SendData? CommandIn(RelayEvent raised) =>
        raised is { Code: SQUAD_COMMANDS_EVENT_CODE, Content: SendData message }
        && RelayPlayerModel.IdOf(Multiplayer.Room?.Find(raised.Sender)) == message.senderID
        && Squad?.ContainsPlayer(message.senderID) == true
            ? message
            : null;

    public void OnEvent(RelayEvent raised)
    {
        // CommandIn already demands a squad; testing InSquad again tells the compiler that Squad
        // is not null below.
        if (CommandIn(raised) is not { } message || !InSquad)
            return;
        // Order matters: a captain's own Leave is handled here like any member's and does not
        // reach ObeyCaptain.
        switch (message.command, message.data)
        {
            // The member short of fuel need not be the sender, so his membership is checked
            // separately.
            case (Command.NOT_ENOUGH_FUEL, int member) when Squad.ContainsPlayer(member):
                OnPlayerNotEnoughFuel?.Invoke(member);
                break;
            case (Command.CHANGE_READINESS, bool isReady):
                // CommandIn has found the sender among the members, so the lookup succeeds. The
                // setter's event also makes the squad recheck whether all are ready.
                Squad.GetPlayerByID(message.senderID)!.IsReady = isReady;
                break;
            case (Command.Leave, _):
                Squad.RemovePlayer(message.senderID);
                break;
            // Captain keeps its value after his removal, but CommandIn drops commands from anyone
            // no longer a member.
            case var (command, data) when message.senderID == Squad.Captain?.ID:
                ObeyCaptain(command, data);
                break;
        }
    }

    void ObeyCaptain(Command command, object? data)
    {
        // A command that fits no case is ignored: a KICK for 7 does nothing to player 5.
        switch (command, data)
        {
            case (Command.PREPARE_TO_BATTLE, _):
                SetState(State.BattlePreparingState);
                break;
            case (Command.BATTLE_CANCELED, _):
                OnBattleEnded();
                break;
            // Exactly two items are needed, a number and then a flag, such as [12, true]. Any
            // other argument is reported below and starts no battle.
            case (Command.GO_TO_BATTLE, object[] and [int, bool]):
                StartBattle(data);
                break;
            case (Command.GO_TO_BATTLE, _):
                UnreadableSquadData.ReportOnce("a call to battle");
                break;
            case (Command.DISSOLVE_SQUAD, _):
                LeaveSquadWithReason(LeaveReasons.Dissolved);
                break;
            case (Command.KICK, int kicked) when kicked == MyPlayer.ID:
                LeaveSquadWithReason(LeaveReasons.Kicked);
                break;
            case (Command.DECLINE_PLAYER, int declined) when declined == MyPlayer.ID:
                LeaveSquadWithReason(LeaveReasons.Declined);
                break;
        }
    }

    void SendCommand(Command command, object? data, Action? afterAction, Receivers receivers, int actor = 0)
    {
        var message = new SendData(MyPlayer.ID, command, data);
        if (receivers == Receivers.Listed)
            Multiplayer.RaiseTo(SQUAD_COMMANDS_EVENT_CODE, message, actor);
        else
            Multiplayer.Raise(SQUAD_COMMANDS_EVENT_CODE, message, receivers);
        // Flushing comes before the action, which may itself leave the room. The action waits for
        // no reply.
        Multiplayer.Flush();
        afterAction?.Invoke();
    }
}
