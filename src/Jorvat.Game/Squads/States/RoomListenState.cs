using Jorvat.Game.Platform;

namespace Jorvat.Game.Squads;

/// <summary>The map page is open, and only the lobby knows its counts. A captain leaves his squad's room for it.</summary>
sealed class RoomListenState(RelaySquadController controller) : RelaySquadControllerState(controller)
{
    public override void Enter()
    {
        if (squadController.InSquad && !squadController.IsCaptain)
        {
            squadController.LeaveSquad();
            squadController.SetState(RelaySquadController.State.RoomsListenState);
        }
        else if (!Multiplayer.IsReady)
            Connect();
        else if (Multiplayer.InRoom)
            OnJoinedRoom();
        else
            OnConnectedToMaster();
    }

    public override void OnJoinedRoom()
    {
        squadController.SendCommandToOthers(Command.PREPARE_TO_BATTLE);
        Multiplayer.LeaveRoom();
    }
}
