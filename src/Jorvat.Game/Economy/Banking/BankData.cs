/*
 * Turns the gold and silver products of the catalogue into packs, to be found by id in prices and
 * by currency in pricesSortedByCurrency. Init has to run after the catalogue is filled and before
 * cards are built or offers look up their pack.
 */
using Jorvat.Game.Data;
using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Economy;

/// <summary>The packs of gold and silver. They are built anew with every catalogue.</summary>
public static class BankData
{
    public static readonly Dictionary<string, BankItemPrice> prices = [];

    /// <summary>From the smallest pack to the largest.</summary>
    public static readonly Dictionary<PriceCurrency, List<BankItemPrice>> pricesSortedByCurrency = new()
    {
        [PriceCurrency.Gold] = [],
        [PriceCurrency.Silver] = [],
    };

    public static void Init()
    {
        // Cleared once for both currencies, as the two calls below add to the same dictionary.
        prices.Clear();
        AddPacks(KorvixProduct.ProductType.Gold, PriceCurrency.Gold);
        AddPacks(KorvixProduct.ProductType.Silver, PriceCurrency.Silver);
    }

    static void AddPacks(KorvixProduct.ProductType type, PriceCurrency currency)
    {
        foreach (var product in GameData.productCatalog.Values.Where(product => product.Type == type))
        {
            // Both values are needed: a product that lacks either is logged and gets no card.
            if (product is { Price: { } full, BonusPrice: { } bonus })
                prices[product.ID] = new(currency, product.ID, full.value, bonus.value, product.SpriteName);
            else
                Log.Error($"Skipped the pack {product.ID}: it has no price or no bonus");
        }
        // A new list replaces the old one, so whoever still walks the old list is not disturbed.
        pricesSortedByCurrency[currency] =
        [
            .. prices.Values.Where(pack => pack.currency == currency).OrderBy(pack => pack.FullPriceValue),
        ];
    }
}
