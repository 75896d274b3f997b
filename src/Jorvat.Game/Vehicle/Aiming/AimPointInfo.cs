namespace Jorvat.Game.Vehicle;

/// <summary>A point that is aimed at or hit, and the vehicle it belongs to.</summary>
public readonly record struct AimPointInfo(Vector3 point, CastHit hit, VehicleController? target, bool critZone)
{
    public AimPointInfo(Vector3 point, CastHit hit)
        : this(point, hit, hit.SceneObject.GetAbove<VehicleController>(), hit.SceneObject.CompareTag(Tag.Key.CritZone))
    { }

    public AimPointInfo(Vector3 point, VehicleController? target)
        : this(point, default, target, false) { }
}
