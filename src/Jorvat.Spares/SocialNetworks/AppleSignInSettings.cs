using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>The settings of the platform <see cref="SocialPlatform.Apple"/>.</summary>
public sealed record AppleSignInSettings : SocialPlatformSettings
{
    public string AppleUserIdKey { get; init; } = "AppleUserId";
}
