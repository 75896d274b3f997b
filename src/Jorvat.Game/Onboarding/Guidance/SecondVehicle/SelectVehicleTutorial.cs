/*
 * Points at the needed vehicle's cell while another is selected, and refreshes when the shop is
 * filled so that the cell can be found.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the cell of the vehicle that the player can afford.</summary>
public sealed class SelectVehicleTutorial : VehicleShopStep
{
    public static SelectVehicleTutorial? Instance => Sole<SelectVehicleTutorial>.Instance;

    /// <summary>
    /// Once an installation sets this it stays true, which keeps the arrow from coming back for
    /// this object's lifetime.
    /// </summary>
    public bool JustInstalledVehicle { get; private set; }

    public override bool IsActive => IsDueAndAffordable && !IsNeededSelected && !JustInstalledVehicle;

    protected override void Subscribe()
    {
        base.Subscribe();
        Sole<SelectVehicleTutorial>.Instance = this;
        this.Listen(EventId.VehicleInstalled, () => JustInstalledVehicle = true);
        this.Listen(EventId.VehicleShopFilled, Refresh);
    }

    protected override void InstantiateTutorialParts() =>
        AddCellArrow(() => VehicleShop.Selectors.GetValueOrDefault(NeededShopVehicleCellId));
}
