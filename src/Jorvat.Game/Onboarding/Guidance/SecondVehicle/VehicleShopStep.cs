using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>A step inside the vehicle shop, which knows whether the vehicle to buy is the one selected.</summary>
public abstract class VehicleShopStep() : GoToVehicleShopTutorial(TutorialPages.VehicleShopWindow)
{
    int selectedVehicleCellId;

    protected bool IsNeededSelected => selectedVehicleCellId == NeededShopVehicleCellId;

    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        this.Listen(EventId.VehicleSelected, (int cell) => selectedVehicleCellId = cell);
        RefreshOn(AfterOthers, EventId.VehicleBought, EventId.VehicleInstalled, EventId.VehicleSelected);
    }
}
