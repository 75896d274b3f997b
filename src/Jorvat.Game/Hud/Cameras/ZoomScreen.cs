/*
 * Follows ZoomStateChanged with the wrapper's visibility, and also hides it when the own player is
 * killed.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>The overlay of the zoomed view.</summary>
public sealed class ZoomScreen : InterfaceModuleBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        // Comes after the base call, which may have just shown the wrapper through initialState.
        ShowOverlay(false);
        this.Listen(EventId.ZoomStateChanged, ShowOverlay);
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
    }

    void OnTankKilled(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            ShowOverlay(false);
    }

    void ShowOverlay(bool shown) => wrapper?.SceneObject.IsActive = shown;
}
