using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>A token as iOS hands it over.</summary>
public sealed class IOSVKToken(Dictionary<string, object?> token)
    : VKAccessToken(token.Number("userID"), token.Text("token"), VKJson.Parse<long>(token.Member("expire")));
