/*
 * Picks the owner's target anew on each call of Aiming. Search gathers the vehicles that are not
 * friends and whose boxes the barrel's vertical plane cuts, sorts them by distance, and returns
 * the first that a ray reaches at some height of its hull. Aiming compares the result with Target
 * and, only on a change, takes leave of the former target and announces the new one. SetMask has
 * to come first, since the rays use its mask.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

/// <summary>Finds the enemy that a barrel points at: the nearest in its vertical plane that a shell could reach.</summary>
public sealed class AimingController(VehicleController owner)
{
    /// <summary>How far inside the hull the top and the bottom are aimed at.</summary>
    const float EdgeMargin = 0.05f;

    static readonly BoundsVertZone[] PlainZones = [BoundsVertZone.Center, BoundsVertZone.Bottom, BoundsVertZone.Top];

    readonly SceneObject shotPoint = owner.ShotPoint;
    readonly List<CheckedVehicle> checkedVehicles = new(10);
    int hitMask;

    public VehicleController? Target { get; private set; }

    /// <summary>The point of the target that the ray has met.</summary>
    public Vector3 TargetPosition { get; private set; }
    /// <summary>
    /// Written only when a candidate is reached, so it keeps its last value once the target is
    /// lost.
    /// </summary>
    public bool CritZoneAimed { get; private set; }

    public void SetMask(int mask) => hitMask = mask;

    /// <summary>
    /// Sends no signal and leaves the gun sight alone, unlike Lose; if the same vehicle is found
    /// next, it is announced anew.
    /// </summary>
    public void ResetTarget() => Target = null;

    public void Aiming()
    {
        var found = Search(out var hit);
        if (found is not null)
        {
            TargetPosition = hit.Point;
            if (owner.IsMain)
                BattleGUI.ShowGunSightForWorld(hit.Point, hit.Distance, false);
        }
        if (ReferenceEquals(found, Target))
            return;

        if (Target is { } former)
            Lose(former);
        Target = found;
        if (found is not null)
            Announce(found, isAimed: true);
    }

    /// <summary>Whether the barrel's vertical plane cuts the box; the point is the box's centre moved into that plane.</summary>
    public bool BoundsInSightYZ(Bounds bounds, out Vector3 centerWorldPos)
    {
        // A centre at local (2, 1, 40) becomes (0, 1, 40); the ray toward it misses a box that
        // lies wholly to one side of the plane.
        centerWorldPos = shotPoint.ToWorldPoint(shotPoint.ToLocalPoint(bounds.Center) with { X = 0 });
        return bounds.IsHitBy(new Ray(shotPoint.Position, centerWorldPos - shotPoint.Position), out _);
    }

    VehicleController? Search(out CastHit hit)
    {
        CollectCandidates();
        foreach (var candidate in checkedVehicles)
        {
            if (Reaches(candidate, out hit))
                return candidate.Vehicle;
        }
        hit = default;
        return null;
    }

    void CollectCandidates()
    {
        checkedVehicles.Clear();
        foreach (var vehicle in BattleController.allVehicles.Values)
        {
            if (vehicle == owner || vehicle == null || StaticContainer.AreFriends(owner, vehicle))
                continue;
            var bounds = vehicle.GetEntireAimBounds();
            if (!BoundsInSightYZ(bounds, out var centre))
                continue;
            var sqrDistance = Vector3.DistanceSquared(owner.SceneObject.Position, vehicle.SceneObject.Position);
            checkedVehicles.Add(new(vehicle, bounds, sqrDistance, centre));
        }
        // Squares keep the order, 9 before 16 as 3 before 4, and need no root.
        checkedVehicles.Sort(static (a, b) => a.SqrDistance.CompareTo(b.SqrDistance));
    }

    /// <summary>Tries the critical zone first, then the other heights.</summary>
    bool Reaches(CheckedVehicle candidate, out CastHit hit)
    {
        // Meeting the hull at that height is not enough: the collider must bear the tag, or the
        // plain heights are tried.
        if (
            CheckVehZoneHit(candidate, candidate.Vehicle.CritZonePlace, out hit)
            && hit.SceneObject.CompareTag(Tag.Key.CritZone)
        )
        {
            CritZoneAimed = true;
            return true;
        }
        foreach (var zone in PlainZones)
        {
            if (zone != owner.CritZonePlace && CheckVehZoneHit(candidate, zone, out hit))
            {
                CritZoneAimed = false;
                return true;
            }
        }
        return false;
    }

    bool CheckVehZoneHit(CheckedVehicle candidate, BoundsVertZone zone, out CastHit hit)
    {
        // A box from 1 to 3 gives 2.95, 2 and 1.05; None falls back to the height of the point in
        // the barrel's plane.
        var height = zone switch
        {
            BoundsVertZone.Top => candidate.Bounds.Max.Y - EdgeMargin,
            BoundsVertZone.Center => candidate.Bounds.Center.Y,
            BoundsVertZone.Bottom => candidate.Bounds.Min.Y + EdgeMargin,
            _ => candidate.CenterWorldPos.Y,
        };
        var ray = new Ray(shotPoint.Position, candidate.CenterWorldPos with { Y = height } - shotPoint.Position);
        hit = default;
        // A cosine no smaller than the limit means an angle no wider. The body met must be the
        // candidate's own, so anything in the mask that stands in front of it blocks the ray.
        return Vector3.Dot(shotPoint.Forward, ray.Direction) >= owner.turretController.MaxShootAngleCos
            && Casts.Ray(ray, out hit, owner.MaxAimDistance, hitMask, triggers: false)
            && hit.Body == candidate.Vehicle.rb;
    }

    void Lose(VehicleController former)
    {
        // Cleared before the signal goes out, so a listener that reads Target no longer finds the
        // former one.
        Target = null;
        if (owner.IsMain)
        {
            // Full auto-aiming keeps its state when the barrel loses the enemy; any other state is
            // reset.
            if (!owner.turretController.IsFullAutoAimingState)
                owner.turretController.ResetAimingState();
            BattleGUI.HideGunSight();
        }
        Announce(former, isAimed: false);
    }

    void Announce(VehicleController target, bool isAimed)
    {
        if (owner.IsMain && target != null)
            target.SetMarkedStatus(isAimed);
        Dispatcher.Send(EventId.TargetAimed, new Aim(owner.data.playerId, target!.data.playerId, isAimed));
    }

    readonly record struct CheckedVehicle(
        VehicleController Vehicle,
        Bounds Bounds,
        float SqrDistance,
        Vector3 CenterWorldPos
    );
}
