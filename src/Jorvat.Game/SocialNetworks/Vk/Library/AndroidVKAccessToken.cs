using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A token that came over the platform's bridge.</summary>
public sealed class AndroidVKAccessToken(VKBridgeToken token)
    : VKAccessToken(token.UserId, token.AccessToken, token.ExpirationDate);
