namespace Jorvat.Spares.SocialNetworks;

/// <summary>A network's name and picture, and the settings keys under which its log-in is kept.</summary>
public record SocialPlatformSettings
{
    public string UserIdKey { get; init; } = "";
    public string IdTokenKey { get; init; } = "";
    public string PlatformName { get; init; } = "";
    public string PictureName { get; init; } = "";
}
