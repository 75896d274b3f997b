/*
 * Works out which kits a player can buy now and describes them for the client. Starter kits depend
 * on the time since he joined, while a base kit takes its turn by the day number.
 * PurchasesLeft(string) and ToWire both go through BaseKitOfTheDay, so what is shown and what may
 * be bought agree. Nothing is changed here: the purchases it reads are recorded by StoreDelivery.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Economy;

/// <summary>The kits on offer to a player: starter kits in the first days, and one base kit that changes daily.</summary>
readonly struct KitShelf(PlayerState player, StoreRules store, Moment now)
{
    long StarterKitsEnd => player.Joined + (long)store.StarterKitDays * Moment.SecondsPerDay;

    /// <summary>None of a kit that is not on the shelf, as when the player owns its vehicle.</summary>
    public int PurchasesLeft(string productId)
    {
        if (!store.StarterKits.TryGetValue(productId, out var goods))
            return BaseKitOfTheDay() is { } kit && kit.ItemId == productId ? PurchasesLeft(kit) : 0;
        var isWanted = !player.BoughtStarterKits.Contains(productId) && !player.Vehicles.ContainsKey(goods.Vehicle);
        return isWanted && now.Unix < StarterKitsEnd ? 1 : 0;
    }

    public object ToWire(Wording wording)
    {
        var starters = new Dictionary<string, object>();
        foreach (var (id, goods) in store.StarterKits)
            starters[id] = StarterKit(id, goods);
        return new Dictionary<string, object>
        {
            ["Base"] = BaseKitOfTheDay() is { } kit ? new[] { BaseKit(kit, wording) } : [],
            ["Newbie"] = starters,
        };
    }

    /// <summary>
    /// Once the kit in turn is used up or its vehicle owned, the shelf has no base kit for the rest
    /// of the day, as the next one does not step in.
    /// </summary>
    StoreRules.BaseKit? BaseKitOfTheDay() =>
        BaseKitInTurn() is { } kit && PurchasesLeft(kit) > 0 && !player.Vehicles.ContainsKey(kit.Goods.Vehicle)
            ? kit
            : null;

    /// <summary>One that a newcomer cannot have saved up for yet makes way for the next.</summary>
    StoreRules.BaseKit? BaseKitInTurn()
    {
        // Without base kits the remainder would divide by zero.
        var first = store.BaseKits.Length > 0 ? now.Day % store.BaseKits.Length : 0;
        // Counts what was given, not what is left, so that spending does not change the day's kit.
        // Without a limit no kit is too dear.
        var purse = PlayMoney.GivenSoFar(player, store, now) ?? decimal.MaxValue;
        // A base kit needs a product with its ItemId, or the lookup below throws.
        var prices = store.Products.ToDictionary(product => product.Id, product => product.CostForPlayer);
        // With 5 kits on day 12 the order is 2, 3, 4, 0, 1. If none is affordable, the first of
        // these is taken all the same.
        StoreRules.BaseKit[] turns = [.. store.BaseKits[first..], .. store.BaseKits[..first]];
        return Array.Find(turns, kit => prices[kit.ItemId] <= purse) ?? turns.FirstOrDefault();
    }

    int PurchasesLeft(StoreRules.BaseKit kit) =>
        kit.PurchasesPerDay - player.Today.KitsBought.GetValueOrDefault(kit.ItemId);

    object BaseKit(StoreRules.BaseKit kit, Wording wording) =>
        new
        {
            kit.ItemId,
            kit.FakeItemId,
            kit.Profit,
            Name = kit.Title,
            TankId = kit.Goods.Vehicle,
            CamouflageId = kit.Goods.Camouflage,
            DecalId = kit.Goods.Decal,
            kit.Goods.Gold,
            kit.Goods.Silver,
            Vip = kit.Goods.VipDays,
            Duration = now.NextDay - now.Unix,
            MaxPurchaseCount = PurchasesLeft(kit),
            LocalizationRecords = Enum.GetValues<Language>()
                .Select(language => new
                {
                    LanguageIndex = (int)language,
                    Title = wording.In(language, kit.Title),
                    Body = wording.In(language, kit.Body),
                    kit.Url,
                })
                .ToList(),
        };

    /// <summary>
    /// A kit that is bought or expired is still described, with NeedToShow false. The gold kit's
    /// amount covers all its days: 500 at once and 50 on each of 7 days show as 850.
    /// </summary>
    object StarterKit(string id, Goods goods) =>
        new
        {
            AvailableFrom = player.Joined,
            AvailableTo = StarterKitsEnd,
            NeedToShow = PurchasesLeft(id) > 0,
            DisplayedAmount = id == store.GoldKit.Id ? goods.Gold + store.GoldKit.DailyGold * store.GoldKit.Days : 0,
            DailyReward = id == store.GoldKit.Id ? store.GoldKit.DailyGold : 0,
            Content = new Dictionary<string, int>
            {
                ["Vehicle"] = goods.Vehicle,
                ["Pattern"] = goods.Camouflage,
                ["Decal"] = goods.Decal,
            }
                .Where(part => part.Value != 0)
                .ToDictionary(),
        };
}
