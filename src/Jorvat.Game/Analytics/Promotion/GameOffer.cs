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
    /// <exception cref="ArgumentException">The offer has no valid price.</exception>
    public static GameOffer fromDictionary(string id, Dictionary<string, object?>? node)
    {
        var offer = new JsonPrefs(node);
        return new(
            id,
            offer.ValueBool("enabled"),
            offer.ValueString("displayName"),
            offer.ValueString("bundleId"),
            offer.ValueString("url"),
            offer.ValuePrice("price") ?? throw new ArgumentException($"'{id}' has no price.")
        );
    }
}
