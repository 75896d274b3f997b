using Jorvat.Game.Battle;

namespace Jorvat.Game.Hud;

/// <summary>The overlay of the zoomed view.</summary>
public sealed class ZoomScreen : InterfaceModuleBase
{
    protected override void OnCreated()
    {
        base.OnCreated();
        ShowOverlay(false);
        this.Listen(EventId.ZoomStateChanged, (_, info) => ShowOverlay(info is EventInfo_B { bool1: true }));
        this.Listen(EventId.TankKilled, OnTankKilled);
    }

    void OnTankKilled(EventId id, EventInfo? info)
    {
        if (info is EventInfo_II kill && kill.int1 == BattleController.MyPlayerId)
            ShowOverlay(false);
    }

    void ShowOverlay(bool shown) => wrapper?.SceneObject.IsActive = shown;
}
