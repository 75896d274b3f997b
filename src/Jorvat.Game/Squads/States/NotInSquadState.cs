namespace Jorvat.Game.Squads;

/// <summary>A player who is alone in the hangar needs no relay.</summary>
sealed class NotInSquadState(RelaySquadController controller) : RelaySquadControllerState(controller)
{
    public override void Enter() => Disconnect();

    public override void OnConnectedToMaster() { }
}
