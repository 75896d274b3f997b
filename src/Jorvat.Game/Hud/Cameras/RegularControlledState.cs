namespace Jorvat.Game.Hud;

/// <summary>The camera swings after the turret.</summary>
public sealed class RegularControlledState(BattleCamera camera) : CameraState(camera)
{
    public override void CameraMotion()
    {
        Camera.CommonMotion();
        Camera.CamRegularMotion();
        Camera.CheckJoystickZoomBtn();
    }

    public override void OnStateChanged() => Camera.ZoomOut();
}
