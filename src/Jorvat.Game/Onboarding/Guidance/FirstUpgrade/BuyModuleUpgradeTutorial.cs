using Jorvat.Game.Presentation;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that buys a module.</summary>
public sealed class BuyModuleUpgradeTutorial() : GoToModuleShopTutorial(TutorialPages.Armory)
{
    public static BuyModuleUpgradeTutorial? Instance
    {
        get => field.IfAlive();
        private set;
    }

    protected override Type[] HiddenPanels => [];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        Instance = this;
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
