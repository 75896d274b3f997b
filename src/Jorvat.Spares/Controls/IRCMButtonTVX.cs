/*
 * Blinks through SetAlert when a launch is required and stops when one is made. The requirement is
 * remembered apart from the blinking, so a reload can start it again while the need lasts.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Controls;

/// <summary>The countermeasure button: it blinks while flares should be launched, and drives no action.</summary>
public sealed class IRCMButtonTVX : BlinkingFireButton
{
    public required Label lblTimer;
    public required Sprite sprIRCMIcon;
    public required Sprite sprBg;
    public required SceneObject additionalElementsWrapper;
    public required Color alertColor;
    public required Color pushedColor;

    bool ircmLaunchRequired;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Listen(EventId.IRCMLaunchRequired, OnIRCMLaunchRequired);
        // Stops only the blinking: ircmLaunchRequired keeps its value for OnReloaded.
        this.Listen(EventId.IRCMLaunched, (_, _) => SetAlert(false));
        ShowPhase(lit: false);
    }

    protected override void OnEnabled() => additionalElementsWrapper.IsActive = false;

    protected override void OnDisabled() => additionalElementsWrapper.IsActive = false;

    protected override void OnFrame() => ShowTimer(lblTimer, ShellType.IRCM);

    protected override void FireButton_Down() => sprBg.Color = pushedColor;

    /// <summary>
    /// While blinking, this colour lasts only until the next phase repaints the plate.
    /// </summary>
    protected override void FireButton_Up() => sprBg.Color = ircmLaunchRequired ? normalColor : inactiveColor;

    protected override void OnReloaded(ShellType reloaded)
    {
        base.OnReloaded(reloaded);
        // The signal alone is not enough: the own vehicle must exist and its flares must be ready.
        // The blinking then resumes only if a launch is still required.
        if (reloaded == ShellType.IRCM && BattleController.MyVehicle?.GetWeapon(ShellType.IRCM).IsReady == true)
            SetAlert(ircmLaunchRequired);
    }

    protected override void ShowPhase(bool lit)
    {
        sprIRCMIcon.Color = sprBg.Color = lit ? alertColor : inactiveColor;
        // The extra elements blink along with the lit phase, and stay hidden when no launch is
        // required.
        additionalElementsWrapper.IsActive = lit && ircmLaunchRequired;
    }

    void OnIRCMLaunchRequired(bool isRequired) => SetAlert(ircmLaunchRequired = isRequired);

    void SetAlert(bool on)
    {
        // Comes first because stopping may leave the lit phase, with the extra elements showing.
        ShowPhase(lit: false);
        SetBlinking(on);
    }
}
