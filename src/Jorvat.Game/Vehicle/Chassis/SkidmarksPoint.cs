/*
 * Probes the ground below a track and feeds the points to the shared Skidmarks. Draw uses the hit
 * stored by CheckGroundContact, so that must have succeeded first. The last section's index links
 * one mark to the next; the death or respawn of its own vehicle clears it, so that no mark joins
 * the two places.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>Where a track touches the ground and draws its trail.</summary>
public sealed class SkidmarksPoint : Component
{
    const int DEFAULT_SKIDMARK_ID = Skidmarks.NoSection;
    const float DISTANCE_THRESHOLD = 0.45f;
    const float RayLift = 0.1f;
    const float MarkLift = 0.01f;

    public required VehicleController vehicleController;

    int lastSkidmarkId = DEFAULT_SKIDMARK_ID;
    CastHit hit;

    /// <summary>
    /// Starting 0.1 above the point, an upright ray of 0.45 reaches 0.35 below it.
    /// </summary>
    public bool CheckGroundContact() =>
        Casts.Ray(
            SceneObject.Position + Vectors.Up * RayLift,
            -SceneObject.Up,
            out hit,
            DISTANCE_THRESHOLD,
            MiscTools.GetLayerMask(Layer.Key.Terrain)
        );

    public void Draw()
    {
        if (Skidmarks.AreShown && Skidmarks.Instance is { } skidmarks)
            lastSkidmarkId = skidmarks.AddSkidMark(hit.Point + hit.Normal * MarkLift, hit.Normal, 1, lastSkidmarkId);
    }

    /// <summary>The next mark starts a new trail.</summary>
    public void Chop() => lastSkidmarkId = DEFAULT_SKIDMARK_ID;

    protected override void OnCreated()
    {
        this.Listen(EventId.TankKilled, (Kill kill) => ChopIfOwn(kill.Victim));
        this.Listen(EventId.TankRespawned, ChopIfOwn);
    }

    void ChopIfOwn(int playerId)
    {
        if (playerId == vehicleController.data.playerId)
            Chop();
    }
}
