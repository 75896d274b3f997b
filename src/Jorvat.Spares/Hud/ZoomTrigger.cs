namespace Jorvat.Spares.Hud;

/// <summary>Switches its object off while the camera is zoomed.</summary>
public sealed class ZoomTrigger : Component
{
    protected override void OnCreated() =>
        this.Listen(EventId.ZoomStateChanged, (bool zoomed) => SceneObject.IsActive = !zoomed);
}
