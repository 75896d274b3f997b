namespace Jorvat.Game.Vehicle.Wrecks;

/// <summary>Shows a vehicle's end, and says when the local player has seen his own.</summary>
public class CrashableVehicleBase : Component
{
    protected override void OnCreated() => Dispatcher.Subscribe(EventId.TankKilled, OnTankKilled);

    protected override void OnDestroyed() => Dispatcher.Unsubscribe(EventId.TankKilled, OnTankKilled);

    protected virtual void OnTankKilled(EventId id, EventInfo? info)
    {
        if (info is EventInfo_II kill && kill.int1 == BattleController.MyPlayerId)
            Dispatcher.Send(EventId.DeathAnimationDone, new EventInfo_SimpleEvent());
    }
}
