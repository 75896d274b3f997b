/*
 * Each frame runs the shared motion, then the mouse's turn, and the zoom buttons last, since these
 * may switch the camera to another state.
 */
using Jorvat.Game.Controls;

namespace Jorvat.Game.Hud;

/// <summary>The mouse turns the camera, and the turret follows.</summary>
public sealed class MouseControlledState(BattleCamera camera) : CameraState(camera)
{
    public override void CameraMotion()
    {
        Camera.CommonMotion();
        Camera.MouseControlledMotion();
        Camera.CheckJoystickZoomBtn();
    }

    public override void OnStateChanged()
    {
        CursorManager.UpdateCursorState();
        Camera.OnChangeToMouseControlledState();
    }
}
