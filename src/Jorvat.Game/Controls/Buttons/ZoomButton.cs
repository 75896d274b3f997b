/*
 * Passes a press on to the battle camera and leaves the icon alone. The icon's colour changes only
 * when ZoomStateChanged reaches Show, so a zoom changed by other means is drawn as well.
 * UpdateButton is the hook for derived buttons and runs after that colour change and after the
 * death of the own tank.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Controls;

/// <summary>The on-screen button that zooms in and out.</summary>
public class ZoomButton : AbstractClassForButtons, IMaintenanceControl
{
    public required Sprite zoomSprite;
    public required Sprite bgSprite;
    public Color InZoomColor = Color.White with { A = 0.5f };
    public Color NonZoomColor = Color.White;

    readonly ControlMode mode = new();

    public required UiItem UIItem { get; init; }

    public override Rect Coord() => UIItem.ScreenRect;

    public override bool NeedDeadzone() => UIItem.IsRunning;

    public void SetMaintenanceMode(Mode next) => mode.Switch(next, bgSprite);

    /// <summary>
    /// The press is dropped in maintenance mode, while the statistics table is shown, and when no
    /// camera exists.
    /// </summary>
    public void ChangeZoomState()
    {
        if (!mode.IsMaintenance && !StatTable.OnScreen)
            BattleCamera.Instance?.ToggleZoom();
    }

    protected override void OnCreated()
    {
        this.Listen(EventId.ZoomStateChanged, Show);
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
        UIItem.Down += ChangeZoomState;
        Show(zoomed: false);
    }

    /// <summary>For buttons that show more than the zoom.</summary>
    protected virtual void UpdateButton() { }

    void Show(bool zoomed)
    {
        zoomSprite.Color = zoomed ? InZoomColor : NonZoomColor;
        UpdateButton();
    }

    void OnTankKilled(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            UpdateButton();
    }
}
