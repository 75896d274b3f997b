/*
 * Swaps the machine gun icon for a missile icon while a launch is required. SACLOSLaunchRequired
 * turns the alert on or off through SetAlert, and the own launch of such a missile ends it as
 * well. ShowPhase colours the background and the missile for each phase of the blinking.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>A fire button that turns into a blinking missile while a guided missile should be launched.</summary>
public sealed class FireButtonTVX : BlinkingFireButton
{
    public required Label lblTimer;
    public required Sprite sprMachineGunIcon;
    public required Sprite sprMissileIcon;
    public required Sprite sprBg;
    public required Color alertColor;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.SecondaryWeaponUsed, OnSecondaryWeaponUsed);
        this.Listen(EventId.SACLOSLaunchRequired, (_, info) => SetAlert(info is EventInfo_B { bool1: true }));
        SetAlert(false);
    }

    protected override void OnFrame() => ShowTimer(lblTimer, ShellType.Missile_SACLOS);

    protected override void ShowPhase(bool lit) =>
        sprBg.Color = sprMissileIcon.Color = lit ? alertColor : inactiveColor;

    void OnSecondaryWeaponUsed(EventId id, EventInfo? info)
    {
        // Only a SACLOS missile launched by the own player counts; other shells and players leave
        // the alert as it is.
        if (
            info is EventInfo_III { int2: (int)ShellType.Missile_SACLOS } use
            && use.int1 == BattleController.MyPlayerId
        )
            SetAlert(false);
    }

    void SetAlert(bool launchRequired)
    {
        sprMachineGunIcon.SceneObject.IsActive = !launchRequired;
        sprMissileIcon.SceneObject.IsActive = launchRequired;
        // Takes back the colour that the last blink gave the background.
        sprBg.Color = sprMachineGunIcon.Color = normalColor;
        SetBlinking(launchRequired);
    }
}
