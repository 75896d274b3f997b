/*
 * Locks the command button after the local player's own command and frees it when a timer runs
 * out. The chat event clears Activated, and OnFrame counts only while that flag is false, then
 * sets it again.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The button of the quick commands, which rests after each command sent.</summary>
public sealed class Module_ButtonOpenBattleCommands : InterfaceModuleBase
{
    public required ActivatedUpDownButton activationScript;
    public ProgressBar? delayProgressBar;

    float counter;

    public override Rect Coord() => activationScript.Item.ScreenRect;

    protected override void OnCreated()
    {
        if (!ProfileInfo.IsBattleTutorialCompleted)
        {
            SetActive(false);
            SceneObject.IsActive = false;
            return;
        }
        base.OnCreated();
        this.Listen(EventId.OnStatTableChangeVisibility, shown => SetActive(!shown));
        // The &= can only clear the flag: another player's command leaves it as it is, so it
        // neither starts nor ends a rest.
        this.OnChatCommand(command => activationScript.Activated &= command.PlayerId != BattleController.MyPlayerId);
        delayProgressBar?.Percentage = 0;
    }

    protected override void OnFrame()
    {
        if (activationScript.Activated)
            return;
        counter += Time.Delta;
        if (counter >= GameData.battleChatMessageSendInterval)
        {
            activationScript.Activated = true;
            // Zeroed before the bar is drawn, so the bar drops to 0 in the frame that frees the
            // button.
            counter = 0;
        }
        delayProgressBar?.Percentage = counter / GameData.battleChatMessageSendInterval;
    }
}
