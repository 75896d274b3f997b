using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>One pack of gold or silver.</summary>
public sealed class BankItemPrice(
    ProfileInfo.PriceCurrency currency,
    string korvixId,
    int fullPrice,
    int extraFreePrice,
    string? spriteName
)
{
    public readonly ProfileInfo.PriceCurrency currency = currency;
    public readonly string korvixId = korvixId;

    /// <summary>What shows it in the present hangar.</summary>
    public BankLot? bankLot;

    public ProfileInfo.Price FullPrice => new(fullPrice, currency);
    public int FullPriceValue => fullPrice;

    /// <summary>The part of the amount that is shown as free.</summary>
    public int ExtraFreeValue => extraFreePrice;
    public string SpriteName => string.IsNullOrEmpty(spriteName) ? $"{FullPrice.SpriteName}_0" : spriteName;
}
