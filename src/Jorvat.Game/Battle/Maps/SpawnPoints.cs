using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

/// <summary>A map's spawn points for one game mode. The master deals them out, so that no two vehicles get the same.</summary>
public sealed class SpawnPoints : Component, IRelayListener
{
    const float CHECK_SPHERE_RADIUS = 4;

    /// <summary>Seconds for which a point that was dealt out is kept for its vehicle.</summary>
    const float BLOCKING_POINT_TIME = 10;

    /// <summary>Seconds for which an enemy blocks a point that he could fire at.</summary>
    const float TimePerEnemy = 1;

    /// <summary>Metres. An enemy this close needs no free line of fire to be dangerous.</summary>
    const float NearBy = 30;

    /// <summary>Metres. Farther off hardly anybody hits.</summary>
    const float GunRange = 150;

    /// <summary>Metres over the ground.</summary>
    const float GunHeight = 2;

    const int NoPoint = -1;

    /// <summary>A place to appear at, and the game time until which it is spoken for.</summary>
    public sealed class Point(SceneObject place)
    {
        public SceneObject Place => place;

        public Vector3 Position => place.Position;

        public float BlockedUntil { get; set; }
    }

    public static SpawnPoints? instance => Sole<SpawnPoints>.Instance;

    /// <summary>The point that the master has named for the own vehicle's next appearance.</summary>
    int pointId = NoPoint;

    (Action<int> Callback, int TeamId, int PlayerId)? firstSpawnRequest;

    /// <summary>By team.</summary>
    public static List<List<Point>> Points { get; } = [];

    public void SendRequestForSpawnPoint(Action<int> callback, int teamId, int playerId)
    {
        if (Multiplayer.IsMaster)
        {
            firstSpawnRequest = null;
            callback(ProfileInfo.IsBattleTutorial ? 0 : GetFreePointLocal(teamId));
            return;
        }

        // Not anew for each master, or two who pass the rank to and fro could keep the player waiting for ever.
        if (firstSpawnRequest is null)
            CallLater(GameManager.MAX_ENTER_ROOM_WAITING, StopWaitingForMaster);
        firstSpawnRequest = (callback, teamId, playerId);
        Dispatcher.Send(
            EventId.SpawnPointRequest,
            new SpawnRequest(teamId, playerId),
            Dispatcher.EventTargetType.ToMaster
        );
    }

    /// <summary>An index that the team does not have, as a broken master may name, gives a point chosen here.</summary>
    public SceneObject GetPoint(int teamId, int pointId) =>
        (Points[teamId].ElementAtOrDefault(pointId) ?? Points[teamId][GetFreePointLocal(teamId)]).Place;

    public SceneObject GetRandomPoint(int playerId, int teamId, bool forcedRespawn)
    {
        if (!Multiplayer.IsMaster && playerId != BattleController.MyPlayerId)
            return GetPoint(teamId, BattleController.MyPlayerId == -1 ? NoPoint : 0);

        var named = Multiplayer.IsMaster ? NoPoint : pointId;
        // The master names a point after a death only, and not for a vehicle that is moved alive.
        if (named == NoPoint && !Multiplayer.IsMaster)
            DT.LogWarning("Warning in SpawnPoints");
        pointId = NoPoint;
        return GetPoint(teamId, named);
    }

    /// <summary>The target's position, or else the vehicle's own, dropped onto the terrain.</summary>
    public Vector3 GetCorrectPosition(VehicleController vehicle, SceneObject? target = null)
    {
        var position = (target ?? vehicle.SceneObject).Position;
        return Casts.Ray(
            position + 2 * Vectors.Up,
            Vectors.Down,
            out var ground,
            100,
            BattleController.TerrainLayerMask
        )
            ? position with
            {
                Y = ground.Point.Y + 0.05f,
            }
            : position;
    }

    public bool CheckPointAccessibility(Vector3 position) =>
        !Casts.AnyWithin(
            position,
            CHECK_SPHERE_RADIUS,
            BattleController.CommonVehicleMask | MiscTools.GetLayerMask(Layer.Key.TankBumper)
        );

    /// <summary>
    /// Picks and blocks a free point or, when there is none, the one that is free the soonest. Nobody appears inside
    /// another vehicle to be out of danger.
    /// </summary>
    /// <returns>-1 for a team that has no points.</returns>
    public int GetFreePointLocal(int teamId)
    {
        if (Points.ElementAtOrDefault(teamId) is not { Count: > 0 } points)
            return NoPoint;

        BlockPointsInDanger(points, teamId);
        var empty = points.FindAll(point => CheckPointAccessibility(point.Position));
        var free = empty.FindAll(point => point.BlockedUntil <= Time.Now);
        var chosen =
            free.Count > 0
                ? Rng.Pick(free)
                : (empty.Count > 0 ? empty : points)
                    .OrderBy(point => point.BlockedUntil)
                    .ThenByDescending(DistanceToVehicles)
                    .First();
        chosen.BlockedUntil = Time.Now + BLOCKING_POINT_TIME;
        return points.IndexOf(chosen);
    }

    /// <returns>-1 for a bot or an unknown player.</returns>
    public int GetFreePoint(int playerId) =>
        !BotDispatcher.IsBotId(playerId) && BattleController.allVehicles.TryGetValue(playerId, out var vehicle)
            ? GetFreePointLocal(vehicle.data.teamId)
            : NoPoint;

    /// <summary>A master who has gone will not answer any more.</summary>
    void IRelayListener.OnMasterClientSwitched(RelayPlayer master)
    {
        if (firstSpawnRequest is var (callback, teamId, playerId))
            SendRequestForSpawnPoint(callback, teamId, playerId);
    }

    protected override void OnCreated()
    {
        if (!SceneObject.Name.EndsWith(GameData.IsTeamMode ? "_T" : "_D", StringComparison.Ordinal))
        {
            SceneObject.IsActive = false;
            return;
        }

        Sole<SpawnPoints>.Instance = this;
        CollectPoints();
        Multiplayer.Listen(this);
        this.Listen(EventId.SpawnPointResponse, SetPoint);
        this.Listen<SpawnRequest>(EventId.SpawnPointRequest, OnSpawnPointRequest);
        this.Listen<Kill>(EventId.TankKilled, OnPlayerKilled);
    }

    protected override void OnDestroyed() => Points.Clear();

    static float DistanceToVehicles(Point point) =>
        BattleController
            .allVehicles.Values.Select(vehicle => Vector3.Distance(vehicle.SceneObject.Position, point.Position))
            .DefaultIfEmpty()
            .Min();

    /// <summary>Nobody is to appear before a gun. Each enemy who could fire at a point blocks it for a moment.</summary>
    static void BlockPointsInDanger(List<Point> points, int teamId)
    {
        var enemies = BattleController
            .allVehicles.Values.Where(vehicle =>
                vehicle.IsAvailable && !(GameData.IsTeamMode && vehicle.data.teamId == teamId)
            )
            .Select(vehicle => vehicle.SceneObject.Position)
            .ToArray();
        foreach (var point in points)
            point.BlockedUntil = MathF.Max(
                point.BlockedUntil,
                Time.Now + enemies.Count(enemy => IsInReachOf(enemy, point.Position)) * TimePerEnemy
            );
    }

    static bool IsInReachOf(Vector3 enemy, Vector3 place) =>
        Vector3.Distance(enemy, place) is var distance
        && (distance < NearBy || distance < GunRange && HasLineOfFire(enemy, place));

    static bool HasLineOfFire(Vector3 from, Vector3 to) =>
        !Casts.Line(
            from + GunHeight * Vectors.Up,
            to + GunHeight * Vectors.Up,
            out _,
            BattleController.TerrainLayerMask | MiscTools.GetLayerMask(Layer.Key.Default),
            triggers: false
        );

    static void Answer(int playerId, int point) =>
        Dispatcher.Send(EventId.SpawnPointResponse, point, Dispatcher.EventTargetType.ToSpecific, playerId);

    void CollectPoints()
    {
        Points.Clear();
        var (first, second) = (SceneObject.Child("0"), SceneObject.Child("1"));
        if (first is null || GameData.IsTeamMode && second is null)
        {
            DT.LogError(
                "SpawnPoints Parent not found! The object SpawnPoints must contains object <0> in both modes and object <1> only in team mode."
            );
            return;
        }

        foreach (var team in new[] { first, second }.OfType<SceneObject>())
            Points.Add([.. team.Children.Select(place => new Point(place))]);
    }

    void StopWaitingForMaster()
    {
        if (firstSpawnRequest is not var (callback, teamId, _))
            return;
        firstSpawnRequest = null;
        if (Multiplayer.Room is not { } room)
            return;
        DT.LogWarning("The master of {0} names no spawn point", room.Name);
        MatchMaker.AvoidAsDead(room.Name);
        callback(GetFreePointLocal(teamId));
    }

    void OnSpawnPointRequest(SpawnRequest request)
    {
        if (Multiplayer.IsMaster)
            Answer(request.Player, GetFreePointLocal(request.Team));
    }

    void OnPlayerKilled(Kill kill)
    {
        if (Multiplayer.IsMaster && !BotDispatcher.IsBotId(kill.Victim) && kill.Victim != Multiplayer.ActorNumber)
            Answer(kill.Victim, GetFreePoint(kill.Victim));
    }

    void SetPoint(int answer)
    {
        if (Multiplayer.IsMaster)
            return;

        var request = firstSpawnRequest;
        firstSpawnRequest = null;
        pointId = answer;
        request?.Callback(pointId);
    }
}
