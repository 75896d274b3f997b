namespace Jorvat.Game.Hud;

/// <summary>The camera looks along the barrel.</summary>
public sealed class ZoomedState(BattleCamera camera) : CameraState(camera)
{
    public override void CameraMotion()
    {
        Camera.ZoomMotion();
        Camera.CheckJoystickZoomBtn();
    }
}
