namespace Jorvat.Spares.Vehicle;

/// <summary>Hangs in place until something hits it hard enough.</summary>
public sealed class FallingObject : Component
{
    /// <summary>Units per second.</summary>
    const float RELATIVE_VELOCITY_THRESHOLD = 5;
    const float DEFAULT_MASS = 300;

    Body Body => field ??= SceneObject.Require<Body>();

    protected override void OnStarted()
    {
        Body.IsKinematic = true;
        Body.Mass = DEFAULT_MASS;
    }

    protected override void OnCollisionEntered(Collision collision)
    {
        if (collision.RelativeVelocity.Length() > RELATIVE_VELOCITY_THRESHOLD)
            Body.IsKinematic = false;
    }
}
