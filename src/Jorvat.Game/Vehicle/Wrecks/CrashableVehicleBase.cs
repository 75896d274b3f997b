using Jorvat.Game.Battle;

namespace Jorvat.Game.Vehicle;

/// <summary>Shows a vehicle's end, and says when the local player has seen his own.</summary>
public class CrashableVehicleBase : Component
{
    protected override void OnCreated() => this.Listen<EventInfo_II>(EventId.TankKilled, OnTankKilled);

    protected virtual void OnTankKilled(EventInfo_II kill)
    {
        if (kill.int1 == BattleController.MyPlayerId)
            Dispatcher.Send(EventId.DeathAnimationDone, new EventInfo_SimpleEvent());
    }
}
