/*
 * Turns the turret sprite with the own vehicle's turret and drives the opacity through four
 * states: Idle, FadeIn, Wait and FadeOut. Fade moves curAlpha, and ShowAlpha maps it to the alpha
 * drawn. Separately, OnInputSourceUpdate passes a press on the item to the touch controller.
 * Maintenance mode shows the group at full alpha and suspends both tracking and pressing.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;

namespace Jorvat.Game.Hud;

/// <summary>Shows how the turret stands on the hull, fading in while it is turned away. A press centres the turret.</summary>
public sealed class Module_TurretRotationIndicator : InterfaceModuleBase, IMaintenanceControl
{
    public required Sprite sprTurret;
    public required UiItem uiitem;

    /// <summary>What fades.</summary>
    public required DrawGroup objectsToChangeAlpha;
    public HintManager? hintManager;
    public float speedOfRisingAlfa = 3;
    public float speedOfFallingAlfa = 1;

    /// <summary>Seconds that it stays after the turret has come back.</summary>
    public float waitingTime = 2;
    public float idleAlpha;

    /// <summary>Degrees within which the turret counts as centred.</summary>
    public float permissibleDeviation = 4;

    readonly ControlMode mode = new();
    AlphaState state;
    float curAlpha;
    float counter;
    bool isWrapperActiveInRuntime;

    public enum AlphaState
    {
        Idle,
        Wait,
        FadeIn,
        FadeOut,
    }

    public override Rect Coord() => uiitem.ScreenRect;

    public void SetMaintenanceMode(Mode next)
    {
        if (!mode.Switch(next))
            return;
        if (mode.IsMaintenance)
            isWrapperActiveInRuntime = IsActive;
        SetActive(mode.IsMaintenance || isWrapperActiveInRuntime);
        ShowAlpha();
    }

    protected override void OnCreated()
    {
        if (mode.IsMaintenance)
            return;
        hintManager?.Initialize();
        base.OnCreated();
        ShowAlpha();
        if (!ProfileInfo.IsBattleTutorialCompleted)
            return;
        this.Listen(EventId.MainTankAppeared, Show);
        this.Listen(EventId.OnStatTableChangeVisibility, shown => SetActive(!shown));
        // The event outlives this component, so OnDestroyed has to remove the handler. Removing it
        // when it was never added does nothing.
        if (SettingsStore.GetInt("TurretButtonActive", 1) != 0)
            InputMapping.SourcesUpdating += OnInputSourceUpdate;
    }

    protected override void OnFrame()
    {
        var vehicle = BattleController.MyVehicle;
        if (mode.IsMaintenance || vehicle == null)
            return;
        sprTurret.SceneObject.LocalRotation = Rotations.About(Vectors.Forward, -vehicle.Turret.LocalAngles.Y);
        Fade(MathF.Abs(Maths.AngleDifference(0, vehicle.Turret.LocalAngles.Y)) > permissibleDeviation);
        ShowAlpha();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        InputMapping.SourcesUpdating -= OnInputSourceUpdate;
    }

    /// <summary>
    /// With the default values, a turret turned 10 degrees away starts FadeIn, which takes about a
    /// third of a second. Wait then lasts until the turret has been back within 4 degrees for 2
    /// seconds, and FadeOut takes about one second.
    /// </summary>
    void Fade(bool isTurnedAway)
    {
        // A frame with the turret turned away sets the wait back to 0, so FadeOut cannot begin
        // while it is aside.
        counter = state == AlphaState.Wait && !isTurnedAway ? counter + Time.Delta : 0;
        // FadeIn has no branch for an early return, so even a brief turn fades in fully. FadeOut
        // does turn back to FadeIn, going on from the current alpha.
        state = state switch
        {
            AlphaState.Idle or AlphaState.FadeOut when isTurnedAway => AlphaState.FadeIn,
            AlphaState.FadeIn when curAlpha >= 1 => AlphaState.Wait,
            AlphaState.Wait when counter >= waitingTime => AlphaState.FadeOut,
            AlphaState.FadeOut when curAlpha <= 0 => AlphaState.Idle,
            _ => state,
        };
        if (state is AlphaState.FadeIn or AlphaState.FadeOut)
            curAlpha += Time.Delta * (state == AlphaState.FadeIn ? speedOfRisingAlfa : -speedOfFallingAlfa);
    }

    /// <summary>
    /// At rest the group has idleAlpha, not necessarily 0: with idleAlpha 0.2 and curAlpha 0.5 the
    /// result is 0.6.
    /// </summary>
    void ShowAlpha() => objectsToChangeAlpha.Alpha = mode.IsMaintenance ? 1 : Maths.Lerp(idleAlpha, 1, curAlpha);

    void OnInputSourceUpdate() =>
        Input.TouchController.SetButton(TouchElements.CenterTurret, uiitem.IsPressed && !mode.IsMaintenance);
}
