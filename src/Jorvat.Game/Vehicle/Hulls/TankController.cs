using Jorvat.Game.Data;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Vehicle;

/// <summary>What makes a vehicle a tank: its named parts, its touch with the ground and the noise of a collision.</summary>
public abstract class TankController : VehicleController
{
    protected const float MOVEMENT_SPEED_THRESHOLD = 0.01f;
    const float CORRECTION_TIME = 0.5f;
    const float ODOMETER_RATIO = 1.5f;
    const float JORVAT_SPEED_RATIO = 10;
    const float MAX_SHOOT_ANGLE = 30;

    /// <summary>Seconds between two sounds of knocking against the same vehicle.</summary>
    const float KnockInterval = 0.3f;

    /// <summary>Units per second below which a collision is silent.</summary>
    public float minHitSpeed = 6;

    /// <summary>The speed asked for in the last physics step, in units per second.</summary>
    public float curMaxSpeed;

    /// <summary>The turn asked for in the last physics step, in radians per second.</summary>
    public float curMaxRotationSpeed;

    Vector3[] bodyBoundPoints = [];
    int terrainContactCount;
    float lastCollisionMoment;
    SceneObject? hittedObj;

    public bool OnGround => terrainContactCount > 0;
    public override SceneObject? IndicatorPoint => field ??= SceneObject.Child("IndicatorPoint");
    public override SceneObject? CritZones => field ??= SceneObject.Child("CritZones");
    public override SceneObject? Bumper => field ??= SceneObject.Child("Body/Bumper");
    public override float MaxShootAngle => MAX_SHOOT_ANGLE;
    public override float CorrectionTime => CORRECTION_TIME;
    public override bool NeedCorrectAimY => true;
    protected override float OdometerRatio => ODOMETER_RATIO;
    protected override float SpeedRatio =>
        GameData.CurInterface == Interface.Jorvat
            ? JORVAT_SPEED_RATIO
            : throw new InvalidOperationException(
                $"{GameData.CurInterface} case is not defined in TankController.SpeedRatio!"
            );
    protected abstract AudioClip? CollisionSound { get; }

    public override void BoundPointsToList(List<Vector3> points)
    {
        points.Clear();
        foreach (var point in bodyBoundPoints)
            points.Add(Body.ToWorldPoint(point));
    }

    protected override void OnSpawned()
    {
        base.OnSpawned();
        CollectBodyBoundPoints();
    }

    protected override void OnCollisionEntered(Collision collision)
    {
        if (IsTerrain(collision))
            terrainContactCount++;
        if (collision.Other is not SphereCollider)
            Knock(collision);
    }

    protected override void OnCollisionExited(Collision collision)
    {
        if (IsTerrain(collision))
            terrainContactCount--;
    }

    static bool IsTerrain(Collision collision) => collision.OtherLayer == Layer.NumberOf(Layer.Key.Terrain);

    /// <summary>The corners of the hull and the middles of its sides, at half its height.</summary>
    void CollectBodyBoundPoints()
    {
        var (min, middle, max) = (BodyMeshBounds.Min, BodyMeshBounds.Center, BodyMeshBounds.Max);
        bodyBoundPoints =
        [
            new(min.X, middle.Y, min.Z),
            new(min.X, middle.Y, max.Z),
            new(max.X, middle.Y, max.Z),
            new(max.X, middle.Y, min.Z),
            middle with
            {
                X = min.X,
            },
            middle with
            {
                X = max.X,
            },
            middle with
            {
                Z = min.Z,
            },
            middle with
            {
                Z = max.Z,
            },
        ];
    }

    void Knock(Collision collision)
    {
        if (
            collision.RelativeVelocity.Length() <= minHitSpeed
            || !Layers.IsInMask(collision.OtherLayer, OthersLayerMask)
        )
            return;

        if (collision.OtherObject != hittedObj)
            hittedObj = collision.OtherObject;
        else if (Time.Now - lastCollisionMoment >= KnockInterval)
            lastCollisionMoment = Time.Now;
        else
            return;
        if (CollisionSound is { } clip)
            AudioDispatcher.PlayClipAtPosition(clip, SceneObject.Position);
    }
}
