/*
 * Fills three labels beside the parameter bars: the name of the vehicle in view, its type and
 * group, and a note on what the bars leave out. Every late frame compares the vehicle's info and
 * the active page with the pair remembered from the last fill, and the labels are rewritten only
 * when one of the two differs. OwnGains works out the figures for the note by reading the
 * vehicle's parameters twice, once without the extras and once with them.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using VehicleParameter = Jorvat.Game.Data.VehicleInfo.VehicleParameter;

namespace Jorvat.Scenes.Hangar;

/// <summary>Names the vehicle that the parameter bars describe, and says what they leave out in the shops of vehicles and upgrades.</summary>
public sealed class VehiclePlate : Component
{
    VehicleInfo? shown;
    string? shownOn;

    public required Label Name { get; init; }
    public required Label Kind { get; init; }
    public required Label Note { get; init; }
    public required Dictionary<VehicleParameter, DeltaProgressBar> Bars { get; init; }

    /// <summary>
    /// Forgetting the vehicle makes the next comparison fail, so the labels are filled again even
    /// for the same vehicle and page.
    /// </summary>
    protected override void OnEnabled() => shown = null;

    protected override void OnLateFrame()
    {
        var page = GUIPager.ActivePageName;
        var inShop = page == VehicleShop.PageName;
        var vehicle = inShop ? Shop.VehicleInView : Shop.CurrentVehicle;
        // Without a vehicle the labels keep their last texts.
        if (vehicle is null || (vehicle.Info == shown && page == shownOn))
            return;
        shown = vehicle.Info;
        shownOn = page;
        Name.Text = NameOf(shown);
        Kind.Text = KindOf(shown);
        // OwnGains may return an empty string, and Trim then removes the line break left after the
        // first sentence. In the module shop the pattern both tests for gains and names them, so
        // no heading appears without figures below it.
        Note.Text =
            inShop ? $"{Localizer.GetText("lblBareFigures")}\n{OwnGains(vehicle, ofUpgrades: true)}".Trim()
            : page == ModuleShop.PageName && OwnGains(vehicle, ofUpgrades: false) is not "" and var gains
                ? $"{Localizer.GetText("lblUnpaintedFigures")}\n{gains}"
            : "";
        Note.SceneObject.IsActive = Note.Text != "";
    }

    public static string NameOf(VehicleInfo vehicle) => vehicle.vehicleName.Replace('_', ' ');

    public static string KindOf(VehicleInfo vehicle) =>
        Localizer.GetText(
            "lblVehicleKind",
            Localizer.GetText($"lblVehicleType{vehicle.tankType}"),
            vehicle.vehicleGroup
        );

    /// <summary>What paint, and perhaps upgrades, add to a vehicle that the player owns.</summary>
    string OwnGains(UserVehicle vehicle, bool ofUpgrades)
    {
        // Paint is left out in both cases. With ofUpgrades false, modules count in both readings
        // and cancel out, so the difference is due to paint alone.
        var bare = vehicle.GetRealParameters(ignoreCamo: true, ignoreDecal: true, ignoreModule: ofUpgrades);
        var real = vehicle.GetRealParameters();
        var gains = string.Concat(
            Bars.Where(bar => real[bar.Key] > bare[bar.Key])
                .Select(bar => $"\n{bar.Value.Title}  +{bar.Value.Rounded(real[bar.Key] - bare[bar.Key])}")
        );
        return vehicle.Info.IsPurchased && gains != "" ? Localizer.GetText("lblOwnGains", gains) : "";
    }
}
