using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Spares.Economy;

/// <summary>VIP time for game money, as the backend lists it.</summary>
public sealed record VipOffer(int Id, ProfileInfo.Price Price, int DurationInSeconds) : IVipOffer
{
    public int DurationInDays => DurationInSeconds / Clock.DAY_SECONDS;

    /// <summary>Null for an entry without a price.</summary>
    public static VipOffer? ParseOffers(Dictionary<string, object?> entry)
    {
        var reader = new JsonPrefs(entry);
        return reader.ValuePrice("price") is { } price
            ? new(reader.ValueInt("id"), price, reader.ValueInt("duration"))
            : null;
    }
}
