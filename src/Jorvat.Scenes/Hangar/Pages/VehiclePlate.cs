using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>Names the vehicle that the parameter bars describe.</summary>
public sealed class VehiclePlate : Component
{
    VehicleInfo? shown;

    public required Label Name { get; init; }
    public required Label Kind { get; init; }

    protected override void OnEnabled() => shown = null;

    protected override void OnLateFrame()
    {
        var vehicle = GUIPager.ActivePageName == VehicleShop.PageName ? Shop.VehicleInView : Shop.CurrentVehicle;
        if (vehicle is null || vehicle.Info == shown)
            return;
        shown = vehicle.Info;
        Name.Text = shown.vehicleName.Replace('_', ' ');
        Kind.Text = Localizer.GetText(
            "lblVehicleKind",
            Localizer.GetText($"lblVehicleType{shown.tankType}"),
            shown.vehicleGroup
        );
    }
}
