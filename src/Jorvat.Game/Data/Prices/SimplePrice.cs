/*
 * Reads a price from a loosely typed map, falling back on 0 and Silver, and converts it to the
 * full Price.
 */
namespace Jorvat.Game.Data;

/// <summary>The compact price of the server options.</summary>
public record struct SimplePrice(int value, ProfileInfo.PriceCurrency currency)
{
    public static SimplePrice FromDictionary(Dictionary<string, object?> map) =>
        new(map.ExtractOrDefault("value", 0), map.ExtractOrDefault("currency", ProfileInfo.PriceCurrency.Silver));

    public readonly ProfileInfo.Price ToPrice() => new(value, currency);
}
