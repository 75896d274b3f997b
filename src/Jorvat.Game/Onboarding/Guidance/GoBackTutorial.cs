namespace Jorvat.Game.Onboarding;

/// <summary>Points the way out of a shop once its purchase is made. Its maker gives it the page and the tutorial.</summary>
public sealed class GoBackTutorial() : Tutorial(default, default)
{
    public override bool IsActive =>
        IsRecent
        && IsOnPage
        && (BuyModuleUpgradeTutorial.Instance ?? BuyPatternTutorial.Instance ?? (Tutorial?)BuyVehicleTutorial.Instance)
            != null;

    protected override void Subscribe()
    {
        // Its object is made last, so by then it is known whether the purchase is still recent.
        RefreshOn(
            AfterOthers,
            EventId.PageChanged,
            EventId.ModuleReceived,
            EventId.CamouflageBought,
            EventId.VehicleInstalled
        );
    }

    protected override void InstantiateTutorialParts() => AddBackArrow();
}
