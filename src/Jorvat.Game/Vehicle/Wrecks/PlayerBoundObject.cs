namespace Jorvat.Game.Vehicle;

/// <summary>Something that has left its vehicle and must still go when its player does.</summary>
public abstract class PlayerBoundObject : Component
{
    int playerId;

    public virtual void Init(VehicleController vehicle) => playerId = vehicle.data.playerId;

    protected override void OnCreated() => this.Listen(EventId.TankLeftTheGame, GoWith);

    void GoWith(int leaver)
    {
        if (leaver == playerId)
            SceneObject.Destroy();
    }
}
