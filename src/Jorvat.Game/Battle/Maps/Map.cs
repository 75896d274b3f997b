/*
 * Gives static access to the current map's objects and fades in the edge grid as the player's
 * vehicle nears it. OnCreated publishes the instance, but the two boundary colliders are found by
 * tag in OnStarted and read as null until then. Each time the main tank appears, a routine starts
 * that follows it and ends once there is no own vehicle.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Battle;

/// <summary>What the rest of a battle needs to know of its terrain, and the grid that warns of the map's edge.</summary>
public sealed class Map : Component
{
    const float GridFadeInterval = 0.1f;

    /// <summary>By how much the grid's box is wider than it is deep.</summary>
    public const float GridMargin = 80;

    public required SceneObject levelObjectsRoot;
    public required SceneObject mapCenter;
    public SceneObject? cameraInitialPlace;
    public float cameraClippingDistance = 1500;
    public MeshRenderer? outlineGrid;

    Collider? outOfMapWarningCol;
    Collider? outOfMapCol;

    public static Map? Instance => Sole<Map>.Instance;

    /// <summary>
    /// Taken from the out-of-map collider, not from mapCenter, so it is the origin until that
    /// collider is found.
    /// </summary>
    public static Vector3 MapCenterPos => OutOfMapCol?.SceneObject.Position ?? Vector3.Zero;

    public static Collider? OutOfMapWarningCol => Instance?.outOfMapWarningCol;

    public static Collider? OutOfMapCol => Instance?.outOfMapCol;

    public static SceneObject? LevelObjectsRoot => Instance?.levelObjectsRoot;

    public static SceneObject? CameraInitialPlace
    {
        get
        {
            // Warns only when a map exists without a camera place; the map's own object then
            // stands in. The result is null only without a map.
            if (Instance is { cameraInitialPlace: null })
                DT.LogWarning("camera initial position did not set");
            return Instance?.cameraInitialPlace ?? Instance?.SceneObject;
        }
    }

    public float CameraClippingDistance => cameraClippingDistance;

    protected override void OnCreated()
    {
        Sole<Map>.Instance = this;
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
    }

    protected override void OnStarted()
    {
        outOfMapWarningCol = ColliderTagged(Tag.Key.OutOfMapWarningCollider);
        outOfMapCol = ColliderTagged(Tag.Key.OutOfMapCollider);
    }

    static Collider? ColliderTagged(Tag.Key tag) =>
        Stage.FindTagged(Tag.Items[tag]).FirstOrDefault()?.GetBelow<Collider>();

    /// <summary>The grid starts to show at 84 % of the way from its centre to its edge.</summary>
    static IEnumerator FadeGrid(MeshRenderer grid, Material material)
    {
        var reach = MathF.Min(grid.Bounds.HalfSize.X - GridMargin, grid.Bounds.HalfSize.Z);
        var offset = 0.7f * reach * reach;
        while (BattleController.MyVehicle is { } own)
        {
            var squaredDistance = Vector2.DistanceSquared(
                grid.SceneObject.Position.XZ(),
                own.SceneObject.Position.XZ()
            );
            // Squared distances save a root. With a reach of 500 the offset is 175000, so at
            // distance 450 the opacity is (202500 - 175000) / 175000, about 0.16. At the full
            // reach it is 0.43, and it becomes 1 at about 1.18 times the reach.
            var opacity = Maths.Clamp01((squaredDistance - offset) / offset);
            grid.Enabled = opacity > 0;
            material.Color = material.Color with { A = opacity };
            yield return Wait.Seconds(GridFadeInterval);
        }
    }

    void OnMainTankAppeared()
    {
        // A map without a grid or material skips the fade but still gets its quality settings.
        if (outlineGrid is { Material: { } material })
            StartRoutine(FadeGrid(outlineGrid, material));
        StartRoutine(Settings.SetQuality());
    }
}
