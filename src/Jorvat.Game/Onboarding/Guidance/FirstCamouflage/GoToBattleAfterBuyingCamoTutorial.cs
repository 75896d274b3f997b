/*
 * Leads from the main menu to battle after a camouflage is bought, and passes the purchase on as
 * TutorialCamouflageBought.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the battle button once the first camouflage is on.</summary>
public sealed class GoToBattleAfterBuyingCamoTutorial : GoToPatternShopTutorial
{
    public static GoToBattleAfterBuyingCamoTutorial? Instance => Sole<GoToBattleAfterBuyingCamoTutorial>.Instance;

    /// <summary>
    /// The base condition is left out on purpose of logic: it requires that no camouflage is owned,
    /// which contradicts this step.
    /// </summary>
    public override bool IsActive => IsRecent && IsOnPage && IsCamouflageOwned;

    protected override Type[] HiddenPanels => [typeof(RightPanel)];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        Sole<GoToBattleAfterBuyingCamoTutorial>.Instance = this;
        base.Subscribe();
        this.Listen(EventId.CamouflageBought, Refresh);
        this.Listen(EventId.CamouflageBought, () => Dispatcher.Send(EventId.TutorialCamouflageBought));
    }

    protected override void InstantiateTutorialParts() => AddBattleArrow();
}
