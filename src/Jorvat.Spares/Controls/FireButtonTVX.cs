/*
 * Switches between two looks, machine gun and missile, through SetAlert. A launch signal sets the
 * alert on or off, and the player's own missile shot ends it. The timer is refreshed on each
 * frame, whatever the look.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Controls;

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
        this.Listen<AimedShot>(EventId.SecondaryWeaponUsed, OnSecondaryWeaponUsed);
        this.Listen(EventId.SACLOSLaunchRequired, SetAlert);
        SetAlert(false);
    }

    protected override void OnFrame() => ShowTimer(lblTimer, ShellType.Missile_SACLOS);

    protected override void ShowPhase(bool lit) =>
        sprBg.Color = sprMissileIcon.Color = lit ? alertColor : inactiveColor;

    void OnSecondaryWeaponUsed(AimedShot shot)
    {
        // Other players' shots raise the same event, and other shells must not end the alert.
        if (shot.Shell == ShellType.Missile_SACLOS && shot.Gunner == BattleController.MyPlayerId)
            SetAlert(false);
    }

    void SetAlert(bool launchRequired)
    {
        sprMachineGunIcon.SceneObject.IsActive = !launchRequired;
        sprMissileIcon.SceneObject.IsActive = launchRequired;
        // Stopping the blinking leaves the plate in its last phase, so its normal colour is put
        // back here; ShowPhase takes over once blinking starts.
        sprBg.Color = sprMachineGunIcon.Color = normalColor;
        SetBlinking(launchRequired);
    }
}
