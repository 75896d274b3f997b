using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

// What a bot looks for around itself.
public abstract partial class BotAI
{
    /// <summary>The bonuses that it has found no way to.</summary>
    public readonly List<BonusItem> inaccessibleBonuses = [];

    public BonusItem? ClosestBonus
    {
        get => field ? field : null;
        private set;
    }

    /// <summary>Friend or enemy, at the last search.</summary>
    public VehicleController? ClosestVehicle { get; private set; }
    public VehicleController? ClosestEnemyVehicle { get; private set; }

    /// <summary>Nearer than this it slows down for a vehicle, and turns on it if it is an enemy.</summary>
    public float StopSqrDistanceToOtherVehicles { get; private set; }

    public bool CheckIfHumanTargetPreference() => !GameData.IsTeamMode && CurrentBehaviour.HumanTargetPreference;

    public VehicleController? GetClosestEnemyVehicle()
    {
        (ClosestVehicle, ClosestEnemyVehicle) = (null, null);
        float nearest = float.MaxValue,
            nearestEnemy = float.MaxValue;
        foreach (var other in BattleController.allVehicles.Values)
        {
            if (!IsAnotherLiveVehicle(other))
                continue;
            var distance = SqrDistanceTo(other);
            if (distance < nearest)
            {
                ClosestVehicle = other;
                nearest = distance;
            }
            if (distance >= nearestEnemy || StaticContainer.AreFriends(vehicle, other))
                continue;
            if (!other.IsBot || !CheckIfHumanTargetPreference())
            {
                ClosestEnemyVehicle = other;
                nearestEnemy = distance;
            }
            if (distance < StopSqrDistanceToOtherVehicles)
                Target = ClosestEnemyVehicle;
        }
        return ClosestEnemyVehicle;
    }

    /// <summary>Among the humans while it prefers them, otherwise among the bots.</summary>
    public VehicleController? FindWeakestEnemyVehicle() =>
        FairGame().Where(enemy => enemy.IsBot != CheckIfHumanTargetPreference()).MinBy(enemy => enemy.Armor);

    /// <summary>Any bonus nearby sends it after the nearest one that it can reach, wherever that lies.</summary>
    public BonusItem? GetClosestBonus()
    {
        var radius = BotSettings.bonusSeekingRadius.RandWithinRange;
        return Casts.AnyWithin(vehicle.SceneObject.Position, radius, MiscTools.GetLayerMask(Layer.Key.Bonus))
            ? BonusDispatcher
                .Instance?.BonusItems.Where(bonus => !bonus.IsTaken && !inaccessibleBonuses.Contains(bonus))
                .MinBy(SqrDistanceTo)
            : null;
    }

    protected float SqrDistanceTo(Component other) =>
        Vector3.DistanceSquared(vehicle.SceneObject.Position, other.SceneObject.Position);

    bool IsAnotherLiveVehicle(VehicleController other) => other && other != vehicle && other.IsAvailable;

    /// <summary>The living enemies, less the countrymen whom it spares.</summary>
    IEnumerable<VehicleController> FairGame() =>
        BattleController.allVehicles.Values.Where(other =>
            IsAnotherLiveVehicle(other)
            && !StaticContainer.AreFriends(vehicle, other)
            && !CurrentBehaviour.CheckIfBro(other)
        );

    bool CanFinishOff(VehicleController enemy) =>
        SqrDistanceTo(enemy) <= BotSettings.OneShotTargetCheckSqrDistance && enemy.Armor < VehicleData.attack;
}
