/*
 * Keeps a squad connected to its room during battle preparation, and disconnects a player who has
 * no squad. Enter takes the first step the connection allows, and the relay's callbacks carry on
 * from there. Failures are handed to InSquadState, which replaces this state.
 */
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;

namespace Jorvat.Game.Squads;

/// <summary>The captain is choosing a map or packing supplies. The squad takes nobody in, and waits for no member.</summary>
sealed class BattlePreparingState(RelaySquadController controller) : RelaySquadControllerState(controller)
{
    public override void Enter()
    {
        // A player already in a room matches none of these cases and stays there.
        if (!Multiplayer.IsReady)
            Connect();
        else if (!squadController.InSquad)
            Disconnect();
        else if (Multiplayer.InLobby)
            JoinSquadRoom();
    }

    public override void OnJoinedLobby()
    {
        if (squadController.InSquad)
            JoinSquadRoom();
        else
            Disconnect();
    }

    public override void OnDisconnected(DisconnectCause cause) => Recover();

    public override void OnJoinRoomFailed(RoomRefusal reason, string message) => Recover();

    public override void OnJoinedRoom()
    {
        if (!squadController.IsCaptain)
            return;
        foreach (var record in OthersInRoom)
            Squad?.UpdatePlayer(record);
        squadController.NoteWhoIsBack();
        // While the flag is still set, missing members may be on their way back from the last
        // battle, so they are spared.
        if (!squadController.SquadPlayersInBattle)
            foreach (var absent in Mates.Where(member => !RelaySquadController.IsInRoom(member.ID)))
                squadController.KickPlayer(absent);
    }

    public override void OnPlayerEnteredRoom(RelayPlayer player)
    {
        squadController.NoteWhoIsBack();
        if (squadController.IsCaptain && RelayPlayerModel.IdOf(player) is { } id && !Squad!.ContainsPlayer(id))
            squadController.KickPlayer(id);
    }

    protected override void OnMemberLeftRoom(RelayPlayerModel member)
    {
        // A captain gets time to return; a member is dropped at once, whereas InSquadState would
        // wait for him.
        if (member == Squad?.Captain)
            WaitForCaptain(ChoosingCaptainChecks);
        else
            Squad?.RemovePlayer(member.ID);
    }

    /// <summary>That state knows the way back into the room, and when to give up.</summary>
    void Recover()
    {
        // Without a squad the disconnection was asked for by this state itself, and must not start
        // a reconnection.
        if (squadController.InSquad)
            squadController.SetState(RelaySquadController.State.InSquadState);
    }
}
