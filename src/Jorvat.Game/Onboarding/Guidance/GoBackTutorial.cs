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
        // Its object is made last, so by then it is known whether the purchase is still recent.
        RefreshOn(
            AfterOthers,
            EventId.PageChanged,
            EventId.ModuleReceived,
            EventId.CamouflageBought,
            EventId.VehicleBought,
            EventId.VehicleInstalled
        );
    }

    protected override void InstantiateTutorialParts() => AddBackArrow();
}
