namespace Jorvat.Game.SocialNetworks;

/// <summary>How the interface presents a network. The picture is its sprite.</summary>
public sealed record SocialNetworkInfo(SocialPlatform Platform, string Name, string PictureName);
