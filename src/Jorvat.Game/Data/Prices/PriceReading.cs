namespace Jorvat.Game.Data;

/// <summary>Prices as the backend writes them.</summary>
public static class PriceReading
{
    /// <exception cref="ArgumentException">The price names an unknown currency.</exception>
    public static ProfileInfo.Price? ValuePrice(this JsonPrefs reader, string? key)
    {
        var price = new JsonPrefs(reader.ValueObjectDict(key));
        return price.ValueString("currency") is { Length: > 0 } currency
            ? new ProfileInfo.Price(
                price.ValueInt("value"),
                Enum.Parse<ProfileInfo.PriceCurrency>(currency, ignoreCase: true)
            )
            : null;
    }
}
