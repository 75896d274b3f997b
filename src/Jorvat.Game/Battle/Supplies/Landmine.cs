/*
 * Lays a mine, waits for an enemy to touch it and damages the vehicles in its blast. OnPlaced sets
 * the trigger radius on each client, but starts the arming timer only on the owner's. There a
 * trigger contact leads to Detonate, which picks the victims, sends the damage to all and destroys
 * the networked object. That destruction makes the other clients show the blast from OnDestroyed.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>A mine on the ground. Its owner's client arms it, notices the enemy and deals the damage.</summary>
public sealed class Landmine : BattleItem
{
    /// <summary>
    /// Measured from the raised start of the ray, not from the mine itself.
    /// </summary>
    const float GroundSearchDepth = 20;

    /// <summary>The layers that shelter a vehicle from the blast.</summary>
    public required int vehCheckMask;

    public required string explosionEffectPath;
    public required SphereCollider sphereCollider;
    public AudioClip? explosionSound;

    /// <summary>
    /// A buffer reused for each victim checked, to spare a new list every time.
    /// </summary>
    readonly List<Vector3> victimPoints = [];
    ConsumableInfo? consumableInfo;
    bool activated;
    bool exploded;

    protected override void OnPlaced(ConsumableInfo consumable)
    {
        consumableInfo = consumable;
        sphereCollider.Radius = consumable.activationRadius;
        // On other clients activated stays false, so a contact there can never set off the mine
        // and deal the damage twice.
        if (View.IsMine)
            CallLater(consumable.activationTime, () => activated = true);
        LayOnGround();
    }

    protected override void OnTriggerEntered(Collider other) => OnTriggerStayed(other);

    /// <summary>
    /// Runs while contact lasts, so a vehicle already on the mine when it arms, or one whose
    /// respawn protection ends there, still sets it off.
    /// </summary>
    protected override void OnTriggerStayed(Collider other)
    {
        if (
            activated
            && !exploded
            && !other.IsTrigger
            && other.SceneObject.GetAbove<VehicleController>() is { IsAvailable: true, IsJustRespawned: false } vehicle
            && !StaticContainer.IsFriendOfMain(vehicle)
        )
            Detonate(consumableInfo!, vehicle);
    }

    /// <summary>The other clients learn of the blast by the mine's going.</summary>
    protected override void OnDestroyed()
    {
        // The owner's client has shown its blast in Detonate already. A mine dropped as invalid
        // has no consumableInfo, and one cleared away after the battle should not explode.
        if (consumableInfo is not null && Multiplayer.InRoom && !View.IsMine && !BattleController.IsBattleFinished)
            ShowBlast();
    }

    void LayOnGround()
    {
        // Starting above the mine lets the ray find ground that the mine has sunk into. If it
        // finds none, the mine stays where it was spawned.
        var start = SceneObject.Position + (Owner?.BodyMeshBounds.Size.Y ?? 1) * Vectors.Up;
        if (!Casts.Ray(start, Vectors.Down, out var ground, GroundSearchDepth, BattleController.TerrainLayerMask))
            return;

        // The rotation is reset before measuring, so that the lowest point is that of the upright
        // mesh. With the pivot at height 5 and the lowest point at 4.9, the mine is placed 0.1 off
        // the ground along its normal.
        SceneObject.Rotation = Quaternion.Identity;
        var lowest = SceneObject
            .GetAllBelow<MeshRenderer>()
            .Select(part => part.Bounds.Min.Y)
            .DefaultIfEmpty(SceneObject.Position.Y)
            .Min();
        SceneObject.Place(
            ground.Point + (SceneObject.Position.Y - lowest) * ground.Normal,
            Rotations.Between(Vectors.Up, ground.Normal)
        );
    }

    void Detonate(ConsumableInfo mine, VehicleController intruder)
    {
        DT.Log("{0}", intruder.SceneObject.Name);
        // Set before anything else happens, so that further contacts cannot detonate it again.
        exploded = true;
        ShowBlast();
        foreach (var victim in Victims(intruder, mine.radius))
        {
            // Without a vehicle to take the power from, the damage is 0 but the hit is still sent.
            // The cast drops the fraction.
            var power = SelectPowerContextVeh(mine, victim)?.GetParameterForCalc(mine.powerParameter) ?? 0;
            var hit = new DamageTaken(
                victim.data.playerId,
                (int)(power * mine.powerValue),
                View.Owner.ActorNumber,
                ShellType.Landmine,
                Vector3.Zero
            );
            Dispatcher.Send(EventId.TankTakesDamage, hit, Dispatcher.EventTargetType.ToAll);
        }
        View.Destroy();
    }

    /// <summary>
    /// The intruder is always hit, without a check of distance or cover. A vehicle may have several
    /// colliders, hence Distinct, and no side is checked here.
    /// </summary>
    List<VehicleController> Victims(VehicleController intruder, float radius)
    {
        List<Collider> near = [];
        Casts.Overlap(SceneObject.Position, radius, near, BattleController.CommonVehicleMask);
        var bystanders = near.Select(collider => collider.SceneObject.GetAbove<VehicleController>())
            .OfType<VehicleController>()
            .Distinct();
        return
        [
            intruder,
            .. bystanders.Where(vehicle => vehicle != intruder && CheckVictimAvailability(vehicle, radius)),
        ];
    }

    /// <summary>
    /// One bounding point within the radius and in clear line is enough. The line starts half a
    /// unit up, so that the ground under the mine does not block it.
    /// </summary>
    bool CheckVictimAvailability(VehicleController victim, float radius)
    {
        victimPoints.Clear();
        victim.BoundPointsToList(victimPoints);
        var centre = SceneObject.Position;
        return victimPoints.Exists(point =>
            Vector3.Distance(centre, point) <= radius
            && !Casts.Line(centre + Vectors.Up / 2, point, out _, vehCheckMask, triggers: false)
        );
    }

    void ShowBlast()
    {
        AudioDispatcher.PlayClipAtPosition(explosionSound, SceneObject.Position);
        PoolManager
            .GetObject<PoolObject>(explosionEffectPath)
            ?.SetOrientation(SceneObject.Position, Quaternion.Identity);
    }
}
