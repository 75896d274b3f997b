using Jorvat.Game.Hud;

namespace Jorvat.Spares.Hud;

/// <summary>A ground camera that the mouse turns on both axes, and whose left button counts while it is held.</summary>
public sealed class HumanCamera : GroundCamera
{
    protected override Vector3 DeltaEulerAngles => DegreesPerAxis * new Vector3(-CameraYAxis, CameraXAxis, 0);
    protected override bool MouseLeftBtnDown => Mouse.IsHeld(MouseButton.Left);
}
