/*
 * Adds a base kit's countdown to a vehicle's shop cell. Show finds the kit by the vehicle's id,
 * and each hangar tick rewrites the text from it.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>The shop's cell of a vehicle that comes in a base kit.</summary>
public sealed class BaseKitShopItemCell : VehicleShopItemCell
{
    public required Label lblTimeRemains;

    BaseKitModel? baseKitModel;

    protected override void Show(IShopItem item)
    {
        base.Show(item);
        // Null when there is no manager or no kit with this vehicle; the label is then hidden.
        baseKitModel = KitsManager.Instance?.BaseKits.Find(kit => kit.UnitId == item.Id);
        lblTimeRemains.SceneObject.IsActive = baseKitModel is { Infinite: false };
        UpdateTimeRemains();
    }

    protected override void OnCreated() => this.Listen(EventId.HangarTimerTick, UpdateTimeRemains);

    void UpdateTimeRemains() => lblTimeRemains.Text = baseKitModel?.TimerText;
}
