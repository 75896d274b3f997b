namespace Jorvat.Game.Vehicle;

/// <summary>Something that has left its vehicle and must still go when its player does.</summary>
public abstract class PlayerBoundObject : Component
{
    int playerId;

    public virtual void Init(VehicleController vehicle) => playerId = vehicle.data.playerId;

    protected override void OnCreated() => this.Listen(EventId.TankLeftTheGame, OnTankLeftTheGame);

    void OnTankLeftTheGame(EventId id, EventInfo? info)
    {
        if (info is EventInfo_I leaver && leaver.int1 == playerId)
            SceneObject.Destroy();
    }
}
