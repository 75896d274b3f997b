/*
 * Answers what the vehicle aims at, reading the target from aimingController, and sorts colliders
 * by their height on the hull. ResetGunsight is the way out of aiming: the main vehicle's handlers
 * call it when the vehicle itself is killed or its target leaves. CritZonePlace is worked out
 * during set-up by CollectBoundColliders.
 */
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>How far above a vehicle's underside shells are sent.</summary>
    const float ViewPointHeight = 0.9f;

    public VehicleController? Target => aimingController.Target;
    public bool TargetAimed => Target != null;
    public Vector3 TargetPosition => Target?.TargetPoint ?? default;
    /// <summary>
    /// Without a target both terms are zero vectors and so is the result; check TargetAimed before
    /// relying on it.
    /// </summary>
    public Vector3 ViewPoint => TargetPosition + (Target?.SceneObject.Up ?? default) * ViewPointHeight;

    /// <summary>Where others aim at this vehicle.</summary>
    public virtual Vector3 TargetPoint => SceneObject.Position;
    public BoundsVertZone CritZonePlace { get; private set; }

    /// <summary>Degrees off the barrel beyond which nothing is aimed at.</summary>
    public abstract float MaxShootAngle { get; }
    public abstract float CorrectionTime { get; }
    public abstract bool NeedCorrectAimY { get; }
    public virtual float VertAimCapture => 20;
    public virtual float HorizAimCapture => 0.1f;
    public virtual float MaxAimDistance => 500;
    public float WeaponReloadingProgress => turretController.WeaponReloadingProgress;

    public Weapon GetWeapon(ShellType shellType) => turretController.weapons[shellType];

    /// <summary>A box of the hull's size around the hull, whose origin is on the ground.</summary>
    public Bounds GetEntireAimBounds() =>
        Bounds.Around(SceneObject.Position + Vectors.Up * BodyMeshBounds.Center.Y, BodyMeshBounds.Size);

    /// <summary>
    /// With the hull's middle at height 1.5, a collider from 1.6 to 2 is Top, one from 0.2 to 1.4
    /// is Bottom and one from 1 to 2 is Center. Merely touching the middle also counts as Center,
    /// because both comparisons are strict.
    /// </summary>
    public BoundsVertZone DetermineColliderPlace(Collider collider)
    {
        var middle = GetEntireAimBounds().Center.Y;
        return collider.Bounds.Min.Y > middle ? BoundsVertZone.Top
            : collider.Bounds.Max.Y < middle ? BoundsVertZone.Bottom
            : BoundsVertZone.Center;
    }

    /// <summary>Switches the outline that shows the local player what he aims at.</summary>
    public void SetMarkedStatus(bool marked) => vehicleMarker?.SetMarkedStatus(marked);

    public void ResetGunsight()
    {
        // Kept in a local so that the announcement after ResetTarget can still name the vehicle
        // that was aimed at.
        if (Target is not { } former)
            return;
        if (!IsBot)
        {
            BattleGUI.HideGunSight();
            former.SetMarkedStatus(false);
        }
        aimingController.ResetTarget();
        Dispatcher.Send(EventId.TargetAimed, new Aim(data.playerId, former.data.playerId, IsOnTarget: false));
    }

    void CollectBoundColliders()
    {
        // The first tagged collider decides; a body without one counts as Bottom.
        var critZone = Array.Find(Body.GetAllBelow<Collider>(), part => part.SceneObject.CompareTag(Tag.Key.CritZone));
        CritZonePlace = critZone is null ? BoundsVertZone.Bottom : DetermineColliderPlace(critZone);
    }

    void OnTankKilledForMain(Kill kill)
    {
        if (kill.Victim == data.playerId)
            ResetGunsight();
    }

    void OnVehLeavesForMain(int leaver)
    {
        // Without a target the right side is null, which equals no id, so nothing is reset.
        if (leaver == Target?.data.playerId)
            ResetGunsight();
    }
}
