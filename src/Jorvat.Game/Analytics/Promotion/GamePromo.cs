using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Analytics;

/// <summary>Another edition of the game, with its ids in the stores and its pages on the social networks.</summary>
public sealed record GamePromo
{
    public Game id { get; init; } = Game.Undefined;
    public string name { get; init; } = "";
    public string wsaPdpId { get; init; } = "";
    public string wsaPhoneAppId { get; init; } = "";
    public string wsaAppId { get; init; } = "";
    public string iosId { get; init; } = "";
    public string iosScheme { get; init; } = "";

    /// <summary>Empty for an edition that has no Mac version.</summary>
    public string macId { get; init; } = "";
    public Dictionary<SocialPlatform, string> webUrls { get; init; } = [];

    /// <exception cref="ArgumentException">The row lacks "webUrls", or names an unknown edition or network.</exception>
    public static GamePromo fromDictionary(Dictionary<string, object?> dict)
    {
        if (dict.GetValueOrDefault("webUrls") is not Dictionary<string, object?> pages)
            throw new ArgumentException("A promo has no 'webUrls'.", nameof(dict));
        var row = new JsonPrefs(dict);
        return new()
        {
            id = Enum.Parse<Game>(row.ValueString("id")),
            name = row.ValueString("displayName"),
            wsaPdpId = row.ValueString("wsaPdpId"),
            wsaPhoneAppId = row.ValueString("wsaPhoneAppId"),
            wsaAppId = row.ValueString("wsaAppId"),
            iosId = row.ValueString("iosId"),
            iosScheme = row.ValueString("iosScheme"),
            macId = row.ValueString("macId"),
            webUrls = pages.ToDictionary(page => Enum.Parse<SocialPlatform>(page.Key), page => $"{page.Value}"),
        };
    }
}
