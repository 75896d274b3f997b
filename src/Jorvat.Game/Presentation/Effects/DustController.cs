/*
 * Remembers where the last collision touched and places pooled puffs there once the vehicle's
 * pitch or roll is fast enough. OnCollisionEntered fills the points and OnFrame uses them.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>Raises dust where its vehicle hits the ground while pitching or rolling.</summary>
public sealed class DustController : Component
{
    public int maxParticleSystems = 1;

    /// <summary>Radians per second.</summary>
    public float angularVelocityThreshold = 0.5f;

    /// <summary>
    /// Kept until the next collision replaces them; a limit of zero leaves the list empty and
    /// raises no dust.
    /// </summary>
    readonly List<Vector3> groundContacts = [];
    VehicleController? vehicleController;
    bool isDusting;

    protected override void OnCreated()
    {
        if (
            !SceneObject.TryGet(out vehicleController)
            || string.IsNullOrEmpty(MapParticles.Instance?.GroundDustTemplatePath)
        )
            Destroy();
    }

    protected override void OnCollisionEntered(Collision collision)
    {
        groundContacts.Clear();
        foreach (var contact in collision.Contacts)
            if (groundContacts.Count < maxParticleSystems)
                groundContacts.Add(contact.Point);
    }

    protected override void OnFrame()
    {
        if (vehicleController is not { IsAvailable: true, LocalAngularVelocity: var spin } || groundContacts.Count == 0)
            return;
        var wasDusting = isDusting;
        // Turning about the Y axis is left out, and either direction of spin counts.
        isDusting = MathF.Max(MathF.Abs(spin.X), MathF.Abs(spin.Z)) >= angularVelocityThreshold;
        // Dust rises only on crossing the threshold: spins of 0.3, 0.6, 0.7, 0.4 and 0.6 give
        // puffs at the second and the fifth.
        if (!isDusting || wasDusting)
            return;
        foreach (var point in groundContacts)
            PoolManager
                .GetObject<Effect>(MapParticles.Instance?.GroundDustTemplatePath)
                ?.SetOrientation(point, Quaternion.Identity);
    }
}
