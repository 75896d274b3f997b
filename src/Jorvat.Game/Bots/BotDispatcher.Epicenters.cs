/*
 * Keeps the mean position of each side in a team battle. FindTeamsEpicenters refreshes both every
 * five seconds until the local vehicle is gone; PlacesOfSide collects the positions and CentreOf
 * averages them. Between rounds the static getters return the last result, or the zero vector
 * without a dispatcher.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

// Where the two sides of a team battle are, as the master's own vehicle sees them. Bots head for their opponents.
public sealed partial class BotDispatcher
{
    const float EpicenterPeriod = 5;

    Vector3 enemiesEpicenter,
        friendsEpicenter;

    public static Vector3 EnemiesEpicenter => Instance?.enemiesEpicenter ?? default;
    public static Vector3 FriendsEpicenter => Instance?.friendsEpicenter ?? default;

    IEnumerator FindTeamsEpicenters()
    {
        while (BattleController.MyVehicle is { IsDestroyed: false } own)
        {
            enemiesEpicenter = CentreOf(PlacesOfSide(own, friendly: false), enemiesEpicenter);
            friendsEpicenter = CentreOf(PlacesOfSide(own, friendly: true), friendsEpicenter);
            yield return Wait.Seconds(EpicenterPeriod);
        }
    }

    /// <summary>
    /// With a single vehicle in the battle, spawn points stand in for both sides. For an own team
    /// of 0, friendly gives index 0 and hostile 1; for team 1 it is the reverse.
    /// </summary>
    static IEnumerable<Vector3> PlacesOfSide(VehicleController own, bool friendly) =>
        BattleController.allVehicles.Count == 1
            ? (SpawnPoints.Points.ElementAtOrDefault((own.data.teamId == 0) == friendly ? 0 : 1) ?? []).Select(point =>
                point.Position
            )
            : BattleController
                .allVehicles.Values.Where(vehicle =>
                    vehicle.IsAvailable && (vehicle == own || vehicle.IsMainsFriend) == friendly
                )
                .Select(vehicle => vehicle.SceneObject.Position);

    /// <summary>The mean place, on the ground. A side with nobody in it stays where it was.</summary>
    Vector3 CentreOf(IEnumerable<Vector3> side, Vector3 former)
    {
        Vector3[] places = [.. side];
        if (places.Length == 0)
            return former;
        var mean = places.Aggregate(Vector3.Add) / places.Length;
        // Starting 10 above the mean lets the ray still hit ground that lies a little higher than
        // the mean.
        var down = new Ray(mean + 10 * SceneObject.Up, Vectors.Down);
        return mean with
        {
            Y = Casts.Ray(down, out var ground, float.PositiveInfinity, BattleController.TerrainLayerMask)
                ? ground.Point.Y
                : 0,
        };
    }
}
