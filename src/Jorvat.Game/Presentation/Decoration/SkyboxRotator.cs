namespace Jorvat.Game.Presentation;

/// <summary>Lets the clouds drift round the sky.</summary>
public sealed class SkyboxRotator : Component
{
    /// <summary>Degrees per second.</summary>
    public float rotationSpeed = 1;
    public float rotationAmount;

    protected override void OnPhysicsStep()
    {
        rotationAmount += Time.Delta * rotationSpeed;
        if (rotationAmount > 360)
            rotationAmount = 0;
        Sky.Current?.Material.SetFloat(MaterialKeys.SkyRotation, rotationAmount);
    }
}
