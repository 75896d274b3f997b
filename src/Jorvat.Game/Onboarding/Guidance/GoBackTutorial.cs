using Jorvat.Game.Hangar;

namespace Jorvat.Game.Onboarding;

/// <summary>
/// Points the way out of a shop once its purchase is made, and in use if it is a vehicle. Its maker gives it the page and
/// the tutorial.
/// </summary>
public sealed class GoBackTutorial() : Tutorial(default, default)
{
    public override bool IsActive =>
        IsRecent
        && IsOnPage
        && (BuyModuleUpgradeTutorial.Instance ?? BuyPatternTutorial.Instance ?? (Tutorial?)BuyVehicleTutorial.Instance)
            != null
        && VehicleShop.Instance is not { IsInShop: true, HasUnusedPurchase: true };

    protected override void Subscribe()
    {
        RefreshOn(
            AfterOthers,
            EventId.ModuleReceived,
            EventId.CamouflageBought,
            EventId.VehicleBought,
            EventId.VehicleInstalled
        );
        this.Listen(EventId.PageChanged, Refresh);
    }

    protected override void InstantiateTutorialParts() => AddBackArrow();
}
