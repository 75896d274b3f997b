/*
 * Leads from the main menu to battle once some vehicle has a module above level 0.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the battle button once the first module has arrived.</summary>
public sealed class GoToBattleAfterModuleUpgradeTutorial : GoToModuleShopTutorial
{
    public static GoToBattleAfterModuleUpgradeTutorial? Instance => Sole<GoToBattleAfterModuleUpgradeTutorial>.Instance;

    /// <summary>
    /// Doesn't build on the base condition, which turns false as soon as a module is upgraded.
    /// </summary>
    public override bool IsActive => IsRecent && IsOnPage && IsModuleUpgraded;

    protected override Type[] HiddenPanels => [typeof(RightPanel)];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        // While an instance is registered, GoToPatternShopTutorial stays inactive, so the
        // camouflage lesson doesn't compete with this one.
        Sole<GoToBattleAfterModuleUpgradeTutorial>.Instance = this;
        base.Subscribe();
        this.Listen(EventId.ModuleBought, () => Dispatcher.Send(EventId.TutorialModuleBought));
    }

    protected override void InstantiateTutorialParts() => AddBattleArrow();
}
