using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that buys a module.</summary>
public sealed class BuyModuleUpgradeTutorial() : GoToModuleShopTutorial(TutorialPages.Armory)
{
    public static BuyModuleUpgradeTutorial? Instance
    {
        get => Sole<BuyModuleUpgradeTutorial>.Instance;
        private set => Sole<BuyModuleUpgradeTutorial>.Instance = value;
    }

    /// <summary>A vehicle takes one upgrade at a time.</summary>
    public override bool IsActive =>
        base.IsActive && CanAffordUpgrade && Shop.CurrentVehicle is { Upgrades.IsAwaitingModule: false };

    protected override Type[] HiddenPanels => [];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        Instance = this;
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
