using Jorvat.Game.Data;

namespace Jorvat.Game.Analytics;

/// <summary>The offer of another game, with an award for installing it.</summary>
public sealed record GameOffer(
    string id,
    bool enabled,
    string name,
    string bundleId,
    string url,
    ProfileInfo.Price award
)
{
    public static GameOffer fromDictionary(string id, Dictionary<string, object?>? node)
    {
        var offer = new JsonPrefs(node);
        return new(
            id,
            offer.ValueBool("enabled"),
            offer.ValueString("displayName"),
            offer.ValueString("bundleId"),
            offer.ValueString("url"),
            offer.ValuePrice("price") ?? new(0, ProfileInfo.PriceCurrency.Gold)
        );
    }
}
