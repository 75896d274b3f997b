using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

/// <summary>Shows a vehicle's end, and says when the local player has seen his own.</summary>
public class CrashableVehicleBase : Component
{
    protected override void OnCreated() => this.Listen<Kill>(EventId.TankKilled, OnTankKilled);

    protected virtual void OnTankKilled(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            Dispatcher.Send(EventId.DeathAnimationDone, new EventInfo_SimpleEvent());
    }
}
