/*
 * Gives the player the contents of a store product: money, VIP time, a kit's goods and a gift.
 * Hand passes each part to its helper, and HandGoods serves kits and gifts alike. The caller
 * decides whether the product is on offer, and the use of that offer is not counted here.
 */
using Jorvat.Server.Calls;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Economy;

/// <summary>Hands over what was bought at the cash desk.</summary>
static class StoreDelivery
{
    public static void Hand(Call call, StoreProduct product, bool isOnOffer)
    {
        if (product.Price is { } pack)
            call.Player.Earn(isOnOffer ? call.Offers.Raised(pack) : pack);
        if (product.Type == ProductKind.Vip)
            HandVip(call, product, isOnOffer);
        if (product.Type == ProductKind.Kit)
            HandKit(call, product.Id);
        // Comes after the kit, which may just have brought the gift's vehicle.
        if (product.Gift is { } gift && !call.Player.Vehicles.ContainsKey(gift.Vehicle))
            HandGoods(call, gift);
    }

    static void HandVip(Call call, StoreProduct product, bool isOnOffer)
    {
        var seconds = product.VipSeconds;
        // An offer's extra days take the place of the renewal time that a running VIP would
        // otherwise get.
        if (isOnOffer)
            seconds += call.Offers.ExtraDays(product) * Moment.SecondsPerDay;
        else if (call.IsVip)
            seconds = call.Tuning.Options.VipRenewal.Items.GetValueOrDefault(product.Id, seconds);
        AddVip(call, seconds);
    }

    static void HandKit(Call call, string id)
    {
        var player = call.Player;
        var store = call.Tuning.Store;
        if (store.StarterKits.TryGetValue(id, out var goods))
            player.BoughtStarterKits.Add(id);
        else
        {
            goods = store.BaseKits.First(kit => kit.ItemId == id).Goods;
            // KitShelf subtracts this count from the kit's purchases per day.
            player.Today.KitsBought[id] = player.Today.KitsBought.GetValueOrDefault(id) + 1;
        }
        if (id == store.GoldKit.Id)
            player.GoldKitDaysLeft += store.GoldKit.Days;
        HandGoods(call, goods);
    }

    static void HandGoods(Call call, Goods goods)
    {
        var player = call.Player;
        player.Earn(Money.Gold(goods.Gold));
        player.Earn(Money.Silver(goods.Silver));
        // Zero days must be skipped, since AddVip would still fill the tank of a player without
        // VIP.
        if (goods.VipDays > 0)
            AddVip(call, goods.VipDays * Moment.SecondsPerDay);

        // Vehicle 0 means that the goods hold none, and their paints then go on the current one.
        var vehicle = player.GiveVehicle(goods.Vehicle == 0 ? player.CurrentVehicle : goods.Vehicle);
        if (goods.Camouflage != 0)
            vehicle.Lend(PaintKind.Camouflage, goods.Camouflage, goods.PaintDays * 24, call.Now);
        if (goods.Decal != 0)
            vehicle.Lend(PaintKind.Decal, goods.Decal, goods.PaintDays * 24, call.Now);
    }

    /// <summary>A new VIP gets the larger tank filled.</summary>
    static void AddVip(Call call, int seconds)
    {
        // Read before the time is added, or a new VIP would pass for a renewal and get no full
        // tank.
        var wasVip = call.IsVip;
        call.Player.AddVip(seconds, call.Now);
        if (!wasVip)
            call.Player.FillTank(call.Now);
    }
}
