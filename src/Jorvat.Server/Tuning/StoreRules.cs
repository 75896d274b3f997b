namespace Jorvat.Server.Tuning;

/// <summary>The cash desk's products, the kits, and how generous offers and adverts are.</summary>
sealed record StoreRules(
    bool CashDeskIsOpen,
    StoreProduct[] Products,
    int StarterKitDays,
    Dictionary<string, Goods> StarterKits,
    StoreRules.Subscription GoldKit,
    StoreRules.BaseKit[] BaseKits,
    StoreRules.OfferRules Offers,
    int AdvertDeliverySeconds,
    decimal? PlayMoneyPerDay = null,
    decimal FirstPlayMoney = 0
)
{
    /// <summary>The starter kit that pays gold on each of so many days on which the player comes.</summary>
    public sealed record Subscription(string Id, int DailyGold, int Days);

    /// <summary><paramref name="FakeItemId"/> is the product whose price is shown crossed out.</summary>
    public sealed record BaseKit(
        string ItemId,
        string FakeItemId,
        int Profit,
        int PurchasesPerDay,
        Goods Goods,
        string Title,
        string Body,
        string Url = ""
    );

    public sealed record OfferRules(
        int VehicleDiscount,
        int PaintDiscount,
        int ExtraPercent,
        int PurchasesPerDay,
        int FlashSaleSeconds
    );
}
