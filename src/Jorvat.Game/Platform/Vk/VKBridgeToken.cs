namespace Jorvat.Game.Platform;

/// <summary>A log-in as an <see cref="IVKBridge"/> hands it over. It expires at a Unix time.</summary>
public sealed record VKBridgeToken(int UserId, string AccessToken, long ExpirationDate);
