/*
 * Works out which vehicles the own side sees and tells the rest of the game by events. Twice a
 * second ChangeVisibility calls GetVisibleVehicles, which sorts allVehicles into friends and
 * enemies, takes the living friends as they are and tests the living enemies with CanSee from the
 * friends' turrets. The result replaces newChecked; vehicles missing from it get HideEnemy and
 * those in it ShowEnemy, again in each pass.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

// Which vehicles the own side can see. Every client decides this for itself.
public sealed partial class BattleController
{
    const float VisibilityInterval = 0.5f;

    /// <summary>Within this distance a vehicle ahead is seen through anything.</summary>
    const float CertainSightDistance = 10;

    /// <summary>Above the turret.</summary>
    const float EyeHeight = 2;

    public static readonly Dictionary<int, VehicleController> friendVehicles = new(6);
    public static readonly Dictionary<int, VehicleController> enemyVehicles = new(6);

    /// <summary>The living friends, and the enemies that one of them sees.</summary>
    public static Dictionary<int, VehicleController> newChecked = [];

    /// <summary>The layers at which a line of sight ends, those of the vehicles among them.</summary>
    public required int visibiltyMask;

    public float maxVisibleDistance = 500;

    public static bool CheckVehIsInFront(SceneObject observer, Vector3 target) => observer.ToLocalPoint(target).Z > 0;

    public Dictionary<int, VehicleController> GetVisibleVehicles()
    {
        Dictionary<int, VehicleController> visible = new(10);
        // These two are refilled in place, before any enemy is tested, because IsSeenByAnyFriend
        // reads friendVehicles.
        friendVehicles.Clear();
        enemyVehicles.Clear();
        foreach (var (id, vehicle) in allVehicles)
            if (vehicle != null)
                (StaticContainer.IsFriendOfMain(vehicle) ? friendVehicles : enemyVehicles)[id] = vehicle;
        foreach (var (id, friend) in friendVehicles)
            if (!friend.m_isExploded)
                visible[id] = friend;
        foreach (var (id, enemy) in enemyVehicles)
            if (!enemy.m_isExploded && IsSeenByAnyFriend(enemy))
                visible[id] = enemy;
        return visible;
    }

    /// <summary>
    /// Three tests, the ray last. A vehicle 8 away and ahead is seen through a hill; at 12 the ray
    /// must strike it before anything else in the mask, and within maxVisibleDistance. One behind
    /// the observer is not seen, however near.
    /// </summary>
    public bool CanSee(SceneObject observer, VehicleController another, float lift)
    {
        var place = another.SceneObject.Position;
        if (!CheckVehIsInFront(observer, place))
            return false;
        if (Vector3.Distance(observer.Position, place) < CertainSightDistance)
            return true;

        var eye = observer.Position + lift * Vectors.Up;
        return Casts.Ray(
                eye,
                another.Turret.Position - eye,
                out var hit,
                maxVisibleDistance,
                visibiltyMask,
                triggers: false
            )
            && hit.SceneObject.GetAbove<VehicleController>() == another;
    }

    bool IsSeenByAnyFriend(VehicleController enemy)
    {
        // The turret is the observer, so what counts as ahead turns with it and not with the hull.
        foreach (var (_, friend) in friendVehicles)
            if (!friend.m_isExploded && CanSee(friend.Turret, enemy, EyeHeight))
                return true;
        return false;
    }

    IEnumerator ChangeVisibility()
    {
        while (true)
        {
            newChecked = GetVisibleVehicles();
            foreach (var id in allVehicles.Keys)
                if (!newChecked.ContainsKey(id))
                    Dispatcher.Send(EventId.HideEnemy, id);
            foreach (var id in newChecked.Keys)
                Dispatcher.Send(EventId.ShowEnemy, id);
            yield return Wait.Seconds(VisibilityInterval);
        }
    }
}
