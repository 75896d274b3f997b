using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    bool isAvailable;
    bool isVisible;
    bool existanceSynchronized;

    /// <summary>It takes part in the battle: alive, shown and solid.</summary>
    public bool IsAvailable
    {
        get => isAvailable;
        set
        {
            if (isAvailable != value)
                SetAvailability(value);
        }
    }

    /// <summary>The camera hides a vehicle that is in its way. Showing it again does nothing for a dead one.</summary>
    public virtual bool IsVisible
    {
        get => isVisible;
        set
        {
            value &= isAvailable;
            if (isVisible == value)
                return;
            isVisible = value;
            foreach (var renderer in renderers)
            {
                if (renderer != null)
                    renderer.Enabled = value;
            }
        }
    }

    /// <summary>Nothing touches a vehicle in the parallel world.</summary>
    bool IsInParallelWorld
    {
        set
        {
            var layer = value ? StaticContainer.ParallelWorldLayer : OwnLayer;
            foreach (var part in ownParts)
                part.Layer = layer;
            Bumper?.Layer = value ? layer : Layer.NumberOf(Layer.Key.TankBumper);
        }
    }

    /// <summary>A copy follows its owner's flag until it has been seen alive; from then on, deaths and respawns.</summary>
    public void SyncExistance(bool newExistance)
    {
        if (IsMine || existanceSynchronized)
            return;
        IsAvailable = existanceSynchronized = newExistance;
    }

    protected virtual void ApplyAvailability()
    {
        IsInParallelWorld = !isAvailable;
        SelfObstacle?.Enabled = isAvailable;
        SimulateIfOwned();
        Dispatcher.Send(EventId.TankAvailabilityChanged, new Availability(data.playerId, isAvailable));
        SwitchEngineAudio();
        turretController.StopTurretAudio();
        if (IsMine && Multiplayer.InRoom && PublishedExistence != isAvailable)
            SetCustomProperties(StatisticKey.Existance, isAvailable);
    }

    void SetAvailability(bool available)
    {
        IsVisible = isAvailable = available;
        ApplyAvailability();
    }

    /// <summary>Only the owner's living vehicle is moved by physics.</summary>
    void SimulateIfOwned()
    {
        rb.IsKinematic = !(IsMine && isAvailable);
        rb.IsContinuous = IsMine;
    }
}
