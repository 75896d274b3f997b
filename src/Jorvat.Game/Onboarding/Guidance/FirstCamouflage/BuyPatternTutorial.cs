/*
 * Shows the buy arrow in the camouflage shop while the camouflage in view can be rented. It takes
 * turns with SelectPatternTutorial, which needs the opposite.
 */
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that rents the camouflage in view.</summary>
public sealed class BuyPatternTutorial() : GoToPatternShopTutorial(TutorialPages.PatternShop)
{
    public static BuyPatternTutorial? Instance => Sole<BuyPatternTutorial>.Instance;

    public override bool IsActive => base.IsActive && CanBuySelectedCamouflage;

    protected override Type[] HiddenPanels => [];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        // GoBackTutorial becomes active only if a buying step such as this one is registered.
        Sole<BuyPatternTutorial>.Instance = this;
        RefreshOn(AfterOthers, EventId.CamouflageBought, EventId.BodyKitSelected);
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
