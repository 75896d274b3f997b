/*
 * Turns a destination into steering and throttle for a tank. FindPositionToMove or MoveToBonus
 * sets PositionToMove, and FindPath fills Path with corners and starts again at the first. Move
 * then steers toward the corner at CurrentWaypoint, advances the index when the hull is close, and
 * lets GiveWay weaken the result near another vehicle. The outcome is left in XAxisControl and
 * YAxisControl, and MovePlayer is called each frame after the base update. Path and
 * CurrentWaypoint belong together and must be reset together.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>The mind of a tank: it picks places to go, plans the way there and steers from corner to corner.</summary>
public abstract partial class TankBotAI(VehicleController vehicle) : BotAI(vehicle)
{
    const int PointAttempts = 10;
    const float SamplingReach = 60;
    const int RadiusAroundTarget = 25,
        RadiusAroundEpicenter = 30,
        RadiusOfRoaming = 40,
        RadiusAfterLostBonus = 30;

    /// <summary>
    /// The area's index becomes one bit of a mask, so index 3 would give 8.
    /// </summary>
    readonly int walkableMask = 1 << Navigator.AreaByName("Walkable");

    /// <summary>It has just slowed down for another vehicle, so standing still is not being stuck.</summary>
    bool collisionAlert;

    public NavigationPath Path { get; } = new();
    public int CurrentWaypoint { get; protected set; }
    public Vector3 CurrentWaypointPos { get; protected set; }

    SceneObject Hull => ThisVehicle.SceneObject;

    /// <summary>Steering and throttle toward a direction, given as its shares to the right and ahead.</summary>
    public static (float Steering, float Throttle) Toward(float right, float ahead) =>
        ahead > 0 ? (Maths.Clamp(2 * right, -1, 1), Maths.Clamp01(1 - MathF.Abs(right))) : (right > 0 ? 1 : -1, 0);

    public override void MyBotUpdate()
    {
        base.MyBotUpdate();
        ThisVehicle.MovePlayer();
    }

    public override void OnStateChange() => FireButtonPressed = false;

    public override void Move(float speed, float rotSpeed) => (XAxisControl, YAxisControl) = (rotSpeed, speed);

    public override void Move(bool forwards)
    {
        if (Path.Corners.Count == 0)
            StopVehicle();
        else if (CurrentWaypoint < 0 || CurrentWaypoint >= Path.Corners.Count)
        {
            // The index runs past the end once the last corner is cleared: with three corners it
            // reaches 3. The finding routine, started afresh, begins by picking a new place.
            CurrentWaypoint = 0;
            FindingPositionController.Restart();
        }
        else
            SteerToWaypoint(forwards ? 1 : -1);
    }

    public override bool RotateToWaypoint()
    {
        var right = LocalDirectionTo(CurrentWaypointPos).X;
        Move(speed: 0, rotSpeed: Maths.Sign(right));
        // The value is a share of a unit vector, so 0.1 is about 6 degrees off the hull's
        // lengthwise line.
        return MathF.Abs(right) < 0.1f;
    }

    public override bool FindPath()
    {
        Path.Clear();
        CurrentWaypoint = 0;
        if (!PositionToMove.IsFinite())
            PositionToMove = FindRandomPointNearPosition(
                (Target ?? ThisVehicle).SceneObject.Position,
                RadiusAroundTarget
            );
        // An incomplete way answers false, but whatever corners the navigator put in Path stay
        // there for Move to follow.
        return Navigator.FindPath(Hull.Position, PositionToMove, walkableMask, Path) == PathStatus.Complete;
    }

    /// <summary>The point lies ahead of the position or beside it, by the bot's own heading.</summary>
    public override Vector3 FindRandomPointNearPosition(Vector3 position, int radius)
    {
        for (var attempt = 0; attempt < PointAttempts; attempt++)
        {
            // With a radius of 25 this covers up to 25 ahead and 25 to either side, never behind.
            var candidate = position + Rng.Range(0, radius) * Hull.Forward + Rng.Range(-radius, radius) * Hull.Right;
            if (Navigator.TryFindNearest(candidate, SamplingReach, walkableMask, out var point))
                return point;
        }
        // After ten misses a spawn point will do, and without any SpawnPoints the position itself
        // is returned.
        return SpawnPoints.instance?.GetRandomPoint(VehicleData.playerId, VehicleData.teamId, false).Position
            ?? position;
    }

    public override void FindPositionToMove()
    {
        // A bot for which IsMainsFriend is false takes the friends' epicenter as that of its
        // opponents.
        var opponents = ThisVehicle.IsMainsFriend ? BotDispatcher.EnemiesEpicenter : BotDispatcher.FriendsEpicenter;
        PositionToMove =
            Target is not null ? FindRandomPointNearPosition(Target.SceneObject.Position, RadiusAroundTarget)
            : GameData.IsTeamMode ? FindRandomPointNearPosition(opponents, RadiusAroundEpicenter)
            : FindRandomPointNearPosition(Hull.Position, RadiusOfRoaming);
        FindPath();
    }

    public override void MoveToBonus()
    {
        if (ClosestBonus is { } bonus)
        {
            PositionToMove = bonus.SceneObject.Position;
            if (FindPath())
                return;
            PositionToMove = FindRandomPointNearPosition(Hull.Position, RadiusAfterLostBonus);
            // Must come before LeaveState, which can resume the bonus search; GetClosestBonus
            // would otherwise offer the same bonus again.
            if (!inaccessibleBonuses.Contains(bonus))
                inaccessibleBonuses.Add(bonus);
        }
        LeaveState();
    }

    Vector3 LocalDirectionTo(Vector3 point) => Hull.ToLocalDirection((point - Hull.Position).Normalized());

    void SteerToWaypoint(int sense)
    {
        CurrentWaypointPos = Path.Corners[CurrentWaypoint];
        if (Vector3.DistanceSquared(Hull.Position, CurrentWaypointPos) < BotSettings.clearWaypointSqrDistance)
            CurrentWaypoint++;
        var direction = LocalDirectionTo(CurrentWaypointPos);
        // Shares of 0.3 right and 0.95 ahead give steering 0.6 and throttle 0.7. With the corner
        // behind, throttle is 0 and steering is full, so it turns on the spot.
        var (steering, throttle) = Toward(direction.X, direction.Z);
        Move(sense * throttle, sense * steering);
        GiveWay();
    }

    /// <summary>A vehicle straight ahead stops it; one to the side makes it swerve.</summary>
    void GiveWay()
    {
        collisionAlert = ClosestVehicle && SqrDistanceTo(ClosestVehicle!) < StopSqrDistanceToOtherVehicles;
        if (!collisionAlert)
            return;
        // Dead ahead gives 0 and stops it; level or behind gives 1. At 0.8 ahead, freedom is 0.2:
        // throttle 0.7 falls to 0.14, while steering 0.6 grows to 1.8 and is cut to 1.
        var freedom = Maths.Clamp01(1 - LocalDirectionTo(ClosestVehicle!.SceneObject.Position).Z);
        Move(freedom * YAxisControl, Maths.Clamp(freedom * XAxisControl * 15, -1, 1));
    }
}
