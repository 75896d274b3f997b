/*
 * Takes a ready-made wreck through a tank's death and return. OnCreated records its parent and
 * poses, which Restore later depends on. When this tank is killed, Crash detaches and shows the
 * wreck and sets a destination below it; OnFrame lowers it until the destination is null again. A
 * respawn of the tank, or the main tank's appearance, calls Restore.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>Leaves a tank's wreck where it died, lets it sink, and takes it back when the tank respawns.</summary>
public sealed class CrashableVehicleTank : CrashableVehicleBase
{
    /// <summary>Units per second.</summary>
    const float DESCENDING_SPEED = 0.33f;
    const float DESCENDING_DEPTH = 3.5f;
    const float DISTANCE_COMPARISON_ACCURACY = 0.01f;

    public required TankController tankController;
    public required GraveYard graveYard;

    SceneObject? initialParent;
    (Vector3, Quaternion) yardPose;
    (Vector3, Quaternion) wreckPose;
    Vector3? destination;

    SceneObject Yard => graveYard.SceneObject;
    SceneObject Wreck => graveYard.crashedVehicle;

    public void Crash()
    {
        // Detached with its world pose kept, the yard stays at the place of death whatever the
        // tank does next.
        Yard.SetParent(null, keepWorldPose: true);
        graveYard.turret?.LocalRotation = tankController.Turret.LocalRotation;
        MiscTools.ChangeLayersRecursively(Yard, Layer.NumberOf(Layer.Key.Default));
        foreach (var renderer in Yard.GetAllBelow<Renderer>(includeInactive: true))
            renderer.Enabled = true;
        graveYard.SetVisible(true);
        // Only the wreck sinks, not the whole yard: 3.5 units at 0.33 per second take about 10.6
        // seconds.
        destination = Wreck.Position + Vectors.Down * DESCENDING_DEPTH;
    }

    public void Restore()
    {
        // Sinking must end first, or OnFrame would pull the restored wreck toward the old spot.
        destination = null;
        graveYard.SetVisible(false);
        // The parent comes before the poses, because the recorded yard pose is local to it.
        Yard.SetParent(initialParent);
        (Yard.LocalPosition, Yard.LocalRotation) = yardPose;
        (Wreck.LocalPosition, Wreck.LocalRotation) = wreckPose;
        if (graveYard.turret == null)
            Log.Warning("Не навешен GraveYard.turret!", Yard);
        else
            graveYard.turret.LocalRotation = Quaternion.Identity;
    }

    protected override void OnCreated()
    {
        // The base class subscribes to TankKilled; without this call OnTankKilled would not run.
        base.OnCreated();
        initialParent = Yard.Parent;
        yardPose = (Yard.LocalPosition, Yard.LocalRotation);
        wreckPose = (Wreck.LocalPosition, Wreck.LocalRotation);
        this.Listen(EventId.TankRespawned, OnTankRespawned);
        // Unlike a respawn, this has no player check, so it also resets tanks that have not
        // crashed.
        this.Listen(EventId.MainTankAppeared, Restore);
    }

    /// <summary>Only by now does the vehicle know its player.</summary>
    protected override void OnStarted() => graveYard.Init(tankController);

    protected override void OnFrame()
    {
        if (destination is not { } depth)
            return;
        Wreck.Position = Vectors.MoveTowards(Wreck.Position, depth, DESCENDING_SPEED * Time.Delta);
        if (Vector3.Distance(Wreck.Position, depth) < DISTANCE_COMPARISON_ACCURACY)
            destination = null;
    }

    protected override void OnTankKilled(Kill kill)
    {
        if (kill.Victim == tankController.data.playerId)
            Crash();
        // For the local player this reports the death animation as done right after Crash, without
        // waiting for the wreck to sink.
        base.OnTankKilled(kill);
    }

    void OnTankRespawned(int playerId)
    {
        if (playerId == tankController.data.playerId)
            Restore();
    }
}
