/*
 * Shows the vehicle, camouflage and decal of a vehicle kit. ShowContents looks each up by the id
 * in the kit's content and hides the parts that the kit lacks. ShowPaint serves both kinds of
 * paint, and its false result is logged as an error.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>Describes the kit of a painted vehicle. Each part is shown and hidden with its label's parent.</summary>
public sealed class VehicleKitDetails : NewbieKitsDetails
{
    public required Sprite kitVehicleImage;
    public required Sprite kitPatternImage;
    public required Sprite kitDecalImage;
    public required Label vehicleName;
    public required Label kitPatternStats;
    public required Label kitDecalStats;

    protected override string LocalizeKey => "lblOneTimeOfferStarterPackDetails";

    protected override void ShowContents(NewbieKitModel kit)
    {
        // Without contents the page is left as it stands, and no errors are logged for missing
        // paint.
        if (!kit.HasContent)
            return;
        var vehicle = kit.Vehicle;
        vehicleName.SceneObject.Parent!.IsActive = vehicle != null;
        if (vehicle != null)
        {
            vehicleName.Text = vehicle.Info.vehicleName;
            kitVehicleImage.SpriteName = vehicle.TechnicalName;
        }

        if (!ShowPaint(kit, KitContent.Pattern, PatternPool.Instance!, kitPatternStats, kitPatternImage))
            Log.Error("Can't show vehicle_kit's camo!");
        if (!ShowPaint(kit, KitContent.Decal, DecalPool.Instance!, kitDecalStats, kitDecalImage))
            Log.Error("Can't show vehicle_kit's decal!");
    }

    /// <summary>False when the kit names paint that the pool lacks.</summary>
    static bool ShowPaint<T>(NewbieKitModel kit, KitContent part, ShopCatalogue<T> pool, Label stats, Sprite image)
        where T : Bodykit
    {
        // The id is 0 when the kit lacks the part.
        var isInKit = kit.content.TryGetValue(part, out var id);
        stats.SceneObject.Parent!.IsActive = isInKit;
        // A part that the kit lacks is no error, so this gives true. If the kit does name the
        // paint, the result is false, and the part stays visible with its former text and picture.
        if (pool.GetItemById(id) is not { } paint)
            return !isInKit;
        stats.Text = paint.GetBonusesText();
        (image.Atlas, image.SpriteName) = paint.IconSprite;
        return true;
    }
}
