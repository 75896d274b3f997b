namespace Jorvat.Spares.Vehicle;

/// <summary>Shows an effect while the local player's vehicle is in the water.</summary>
public sealed class WaterTrigger : Component
{
    public required SceneObject Skidmarks;

    protected override void OnTriggerEntered(Collider other) => Switch(other, true);

    protected override void OnTriggerExited(Collider other) => Switch(other, false);

    void Switch(Collider other, bool isInside)
    {
        if (other.SceneObject.CompareTag(Tag.Key.Player))
            Skidmarks.IsActive = isInside;
    }
}
