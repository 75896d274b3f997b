namespace Jorvat.Game.SocialNetworks;

/// <summary>A player's identity on one social network.</summary>
public sealed record Social(
    SocialPlatform Platform = SocialPlatform.Undefined,
    string Uid = "",
    string FirstName = "",
    string LastName = "",
    string AvatarURL = ""
)
{
    /// <summary>The first network for which a player's JSON object holds an id; null when it holds none.</summary>
    public static Social? Create(JsonPrefs player) =>
        Enum.GetValues<SocialPlatform>()
            .Select(platform => new Social(platform, player.ValueString(platform.ToString().ToLowerInvariant())))
            .FirstOrDefault(social => social.Uid.Length > 0);

    public override string ToString() => $"[Social: Platform={Platform}, Uid={Uid}]";
}
