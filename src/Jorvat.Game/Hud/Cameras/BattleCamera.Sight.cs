using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

public abstract partial class BattleCamera
{
    /// <summary>Along the hull, at two heights, and across it.</summary>
    const int HullPlaces = 3 * 2 * 3;

    /// <summary>Of the hull's height. Below it, grass and kerbs may hide the tracks.</summary>
    const float LowestPlace = 0.4f;

    readonly Vector3[] places = new Vector3[HullPlaces + 3];

    /// <summary>Lets no scenery hide the vehicle, its gun or the sight beyond it.</summary>
    protected void KeepInSight(VehicleController vehicle)
    {
        var hull = vehicle.BodyMeshBounds;
        for (var i = 0; i < HullPlaces; i++)
        {
            var share = new Vector3(i % 3 / 2f, i / 3 % 2 == 0 ? LowestPlace : 1, i / 6 / 2f);
            places[i] = vehicle.BodyMeshTransform.ToWorldPoint(hull.Min + hull.Size * share);
        }
        places[HullPlaces] = vehicle.Turret.Position;
        places[HullPlaces + 1] = vehicle.CannonEnd.Position;
        places[HullPlaces + 2] =
            Eye.Position + vehicle.ShotPoint.Forward * Vector3.Distance(Eye.Position, vehicle.Turret.Position);
        Cam.Subject = places;
    }
}
