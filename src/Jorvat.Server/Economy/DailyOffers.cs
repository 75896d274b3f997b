/*
 * Picks the day's discounted vehicles, paints and store products by the day number modulo the
 * length of a list. Announce must come first: it sets KnowsOffers and the end of the flash sale in
 * player.Today, and until then Discount and PurchasesLeft give 0. CountPurchase adds to
 * OffersUsed, which IsUsedUp and PurchasesLeft read. Raised and ExtraDays work out a bonus without
 * asking whether the product is on offer, so the caller must know.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Economy;

/// <summary>The sales of a game day. They take turns by the day's number, so every day has some and none is stored.</summary>
readonly struct DailyOffers(PlayerState player, GameTuning tuning, Moment now)
{
    StoreRules.OfferRules Rules => tuning.Store.Offers;

    public object? FlashSale =>
        now.Unix < player.Today.FlashSaleEnd
        && !IsUsedUp(ProductKind.Gold)
        && ProductOfTheDay(ProductKind.Gold) is { } pack
            ? new { pack.Id, LifetimeEnd = player.Today.FlashSaleEnd }
            : null;

    /// <summary>Writes the offers for the client. From then on they hold for this player, until midnight.</summary>
    public object Announce()
    {
        // The first call of the day fixes the end, so a later one does not prolong the sale. With
        // 7200 seconds allowed and 3600 left until midnight, it ends after 3600.
        if (!player.Today.KnowsOffers)
            player.Today.FlashSaleEnd = Math.Min(now.Unix + Rules.FlashSaleSeconds, now.NextDay);
        player.Today.KnowsOffers = true;

        // A lambda in a struct cannot capture this, so it gets a copy, which still refers to the
        // same player.
        var offers = this;
        var rules = Rules;
        // The anonymous types below name a member after this local, so renaming it renames that
        // member too.
        var endTime = now.NextDay;
        var products = tuning.Store.Products.Where(product => offers.ProductOfTheDay(product.Type) == product).ToList();
        return new Dictionary<string, object>
        {
            ["TankOffers"] = Sales(tuning.Catalogue.Tanks.Select(vehicle => (vehicle.Id, offers.Discount(vehicle)))),
            ["PatternOffers"] = Sales(
                tuning.Catalogue.Patterns.Select(paint => (paint.Id, offers.Discount(PaintKind.Camouflage, paint)))
            ),
            ["DecalOffers"] = Sales(
                tuning.Catalogue.Decals.Select(paint => (paint.Id, offers.Discount(PaintKind.Decal, paint)))
            ),
            ["BankOffers"] = products
                .Where(product => product.Price != null)
                .Select(pack => new
                {
                    pack.Id,
                    Price = offers.Raised(pack.Price!),
                    endTime,
                })
                .ToList(),
            ["VIPOffers"] = products
                .Where(product => product.Type == ProductKind.Vip)
                .Select(vip => new
                {
                    vip.Id,
                    DurationDiff = offers.ExtraDays(vip),
                    endTime,
                })
                .ToList(),
            ["isBlackFriday"] = now.Time is { Month: 11, Day: >= 23 and <= 29, DayOfWeek: DayOfWeek.Friday },
            ["isNewYear"] = now.Time is { Month: 12, Day: >= 15 } or { Month: 1, Day: < 15 },
        };

        object Sales(IEnumerable<(int Id, int Discount)> items) =>
            items
                .Where(item => item.Discount > 0)
                .Select(item => new
                {
                    item.Id,
                    item.Discount,
                    endTime,
                })
                .ToList();
    }

    /// <summary>Percent off. One vehicle of each group is on sale.</summary>
    public int Discount(VehicleEntry vehicle)
    {
        // A vehicle that cannot go on sale is not among the rivals, so it neither takes a turn nor
        // gets a discount.
        var rivals = tuning.Catalogue.Tanks.Where(other => other.TankGroup == vehicle.TankGroup && other.CanGoOnSale);
        return player.Today.KnowsOffers && OfTheDay(rivals) == vehicle ? Rules.VehicleDiscount : 0;
    }

    public int Discount(PaintKind kind, PaintEntry paint) =>
        player.Today.KnowsOffers
        && OfTheDay(tuning.Catalogue.Paints(kind).Where(other => !other.Hidden && !other.Special)) == paint
            ? Rules.PaintDiscount
            : 0;

    public bool IsUsedUp(ProductKind kind) => player.Today.OffersUsed.GetValueOrDefault(kind) >= Rules.PurchasesPerDay;

    /// <summary>How often the product can still be bought on offer today.</summary>
    public int PurchasesLeft(StoreProduct product) =>
        player.Today.KnowsOffers && ProductOfTheDay(product.Type) == product
            ? Rules.PurchasesPerDay - player.Today.OffersUsed.GetValueOrDefault(product.Type)
            : 0;

    public void CountPurchase(ProductKind kind) =>
        player.Today.OffersUsed[kind] = player.Today.OffersUsed.GetValueOrDefault(kind) + 1;

    /// <summary>
    /// Multiplies before it divides, so that less than one unit is lost: 150 at 25 percent extra
    /// becomes 187.
    /// </summary>
    public Money Raised(Money pack) => pack with { Value = pack.Value * (100 + Rules.ExtraPercent) / 100 };

    /// <summary>
    /// Counts whole days, then rounds their percentage down, but gives at least one: at 25 percent,
    /// 1 day gives 1 and 30 give 7.
    /// </summary>
    public int ExtraDays(StoreProduct vip) =>
        Math.Max(1, vip.VipSeconds / Moment.SecondsPerDay * Rules.ExtraPercent / 100);

    /// <summary>
    /// Kits have no turn here, since KitShelf chooses them by rules of its own.
    /// </summary>
    StoreProduct? ProductOfTheDay(ProductKind kind) =>
        kind == ProductKind.Kit ? null : OfTheDay(tuning.Store.Products.Where(product => product.Type == kind));

    /// <summary>
    /// The items must keep their order all day, or the one announced is not the one discounted
    /// later. On day 100 three items give index 1.
    /// </summary>
    T? OfTheDay<T>(IEnumerable<T> items)
        where T : class => items.ToList() is { Count: > 0 } list ? list[now.Day % list.Count] : null;
}
