using Jorvat.Game.SocialNetworks;

namespace Jorvat.Spares.SocialNetworks;

/// <summary>A token from the parameters of a hosting page. It never expires.</summary>
public sealed class WebGLAccessToken(Dictionary<string, object?> parameters)
    : VKAccessToken(parameters.Number("viewer_id"), parameters.Text("access_token"), long.MaxValue);
