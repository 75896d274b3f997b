using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using VehicleParameter = Jorvat.Game.Data.VehicleInfo.VehicleParameter;

namespace Jorvat.Scenes.Hangar;

/// <summary>Names the vehicle that the parameter bars describe, and says what they leave out in the vehicle shop.</summary>
public sealed class VehiclePlate : Component
{
    VehicleInfo? shown;

    public required Label Name { get; init; }
    public required Label Kind { get; init; }
    public required Label Note { get; init; }
    public required Dictionary<VehicleParameter, DeltaProgressBar> Bars { get; init; }

    protected override void OnEnabled() => shown = null;

    protected override void OnLateFrame()
    {
        bool inShop = GUIPager.ActivePageName == VehicleShop.PageName;
        var vehicle = inShop ? Shop.VehicleInView : Shop.CurrentVehicle;
        if (vehicle is null || vehicle.Info == shown)
            return;
        shown = vehicle.Info;
        Name.Text = shown.vehicleName.Replace('_', ' ');
        Kind.Text = Localizer.GetText(
            "lblVehicleKind",
            Localizer.GetText($"lblVehicleType{shown.tankType}"),
            shown.vehicleGroup
        );
        Note.SceneObject.IsActive = inShop;
        if (inShop)
            Note.Text = $"{Localizer.GetText("lblBareFigures")}\n{OwnGains(vehicle)}".Trim();
    }

    /// <summary>What upgrades and paint add to a vehicle that the player owns.</summary>
    string OwnGains(UserVehicle vehicle)
    {
        var bare = vehicle.GetRealParameters(ignoreCamo: true, ignoreDecal: true, ignoreModule: true);
        var real = vehicle.GetRealParameters();
        string gains = string.Concat(
            Bars.Where(bar => real[bar.Key] > bare[bar.Key])
                .Select(bar => $"\n{bar.Value.Title}  +{bar.Value.Rounded(real[bar.Key] - bare[bar.Key])}")
        );
        return vehicle.Info.IsPurchased && gains != "" ? Localizer.GetText("lblOwnGains", gains) : "";
    }
}
