/*
 * Keeps one RadarPoint for each other vehicle by player id, and publishes the screen's measures as
 * statics that the points read to place themselves. OnCreated works these out before it starts to
 * listen, because a new point is drawn as soon as it gets its target. Availability only switches a
 * point on or off, while leaving the game destroys it.
 */
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>A round screen that turns with the own hull and shows every other vehicle as a point.</summary>
public sealed class RadarController : Component
{
    public required Sprite sprRadarScreen;
    public required Template<RadarPoint> radarPointTemplate;
    public required float maxVisibleDistance;
    public float minVisibleDistance;
    public float minHeightDelta;
    public float maxHeightDelta;

    static RadarController? instance => Sole<RadarController>.Instance;
    readonly Dictionary<int, RadarPoint> radarPoints = [];

    /// <summary>The screen's radius.</summary>
    public static float MaxPointDistance { get; private set; }

    /// <summary>Screen units per world unit.</summary>
    public static float DisplayRatio { get; private set; }
    public static float MaxVisibleDistance => instance?.maxVisibleDistance ?? 0;
    public static float MinVisibleDistance => instance?.minVisibleDistance ?? 0;
    public static float MinHeightDelta => instance?.minHeightDelta ?? 0;
    public static float MaxHeightDelta => instance?.maxHeightDelta ?? 0;

    public RadarPoint? GetItem(int playerId) => radarPoints.GetValueOrDefault(playerId);

    protected override void OnCreated()
    {
        // A second controller returns before it registers or listens, so the first one keeps its
        // points and measures.
        if (instance)
        {
            Log.Error("There is more than one RadarController on the scene. Disabling.", this);
            SceneObject.IsActive = false;
            return;
        }
        Sole<RadarController>.Instance = this;
        MaxPointDistance = sprRadarScreen.Width / 2;
        // With a screen 200 wide the radius is 100; if maxVisibleDistance is 400, the ratio is
        // 0.25, and a vehicle 200 units away stands 50 from the middle.
        DisplayRatio = MaxPointDistance / maxVisibleDistance;
        this.Listen(EventId.TankJoinedBattle, OnTankConnected);
        this.Listen(EventId.TankLeftTheGame, OnTankLeftTheGame);
        this.Listen(
            EventId.TankAvailabilityChanged,
            (Availability change) => GetItem(change.Player)?.SceneObject.IsActive = change.IsAvailable
        );
        // Points made before the own vehicle existed were coloured red, friends among them, so
        // they are coloured again.
        this.Listen(EventId.MainTankAppeared, Colorize);
        this.OnMissileDuel(MarkMain);
        this.OnChatCommand(command => GetItem(command.PlayerId)?.SetupChatMessage(command));
    }

    void OnTankConnected(int playerId)
    {
        if (Roster.VehicleOf(playerId) is not { IsMain: false } vehicle)
            return;
        var point =
            GetItem(playerId) ?? (radarPoints[playerId] = radarPointTemplate.Instantiate(sprRadarScreen.SceneObject));
        point.Target = vehicle;
    }

    void OnTankLeftTheGame(int playerId)
    {
        if (radarPoints.Remove(playerId, out var point))
            point.SceneObject.Destroy();
    }

    void Colorize()
    {
        foreach (var point in radarPoints.Values)
            point.Colorize();
    }

    /// <summary>
    /// An id without a point leaves the present mark alone; any other moves it, as the loop also
    /// unmarks the rest.
    /// </summary>
    void MarkMain(int playerId)
    {
        if (!radarPoints.ContainsKey(playerId))
            return;
        foreach (var (id, point) in radarPoints)
            point.IsMain = id == playerId;
    }
}
