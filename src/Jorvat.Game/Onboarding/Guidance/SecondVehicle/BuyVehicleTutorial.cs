/*
 * Shows the buy arrow in the vehicle shop while the affordable vehicle is the one selected.
 * SelectVehicleTutorial covers the case where it is not.
 */
namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that buys the selected vehicle.</summary>
public sealed class BuyVehicleTutorial : VehicleShopStep
{
    public static BuyVehicleTutorial? Instance => Sole<BuyVehicleTutorial>.Instance;

    public override bool IsActive => IsDueAndAffordable && IsNeededSelected;

    protected override void Subscribe()
    {
        base.Subscribe();
        Sole<BuyVehicleTutorial>.Instance = this;
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
