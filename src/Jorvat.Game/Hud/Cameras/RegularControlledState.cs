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

    /// <summary>Ends the zoom for whoever sets this state directly. After a zoom-out it only says so once more.</summary>
    public override void OnStateChanged() => Camera.ZoomOut();
}
