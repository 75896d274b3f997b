namespace Jorvat.Game.Onboarding;

/// <summary>Points at the button that buys the selected vehicle.</summary>
public sealed class BuyVehicleTutorial : VehicleShopStep
{
    public static BuyVehicleTutorial? Instance
    {
        get => Sole<BuyVehicleTutorial>.Instance;
        private set => Sole<BuyVehicleTutorial>.Instance = value;
    }

    public override bool IsActive => IsDueAndAffordable && IsNeededSelected;

    protected override void Subscribe()
    {
        base.Subscribe();
        Instance = this;
    }

    protected override void InstantiateTutorialParts() => AddBuyArrow();
}
