using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that buys a module.</summary>
public sealed class BuyModuleUpgradeTutorial() : GoToModuleShopTutorial(TutorialPages.Armory)
{
    public static BuyModuleUpgradeTutorial? Instance => Sole<BuyModuleUpgradeTutorial>.Instance;

    /// <summary>A vehicle takes one upgrade at a time.</summary>
    public override bool IsActive =>
        base.IsActive && CanAffordUpgrade && Shop.CurrentVehicle is { Upgrades.IsAwaitingModule: false };

    protected override Type[] HiddenPanels => [];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        Sole<BuyModuleUpgradeTutorial>.Instance = this;
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
