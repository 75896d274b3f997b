namespace Jorvat.Game.SocialNetworks;

/// <summary>A group that a network offers the player to join.</summary>
public sealed class SocialNetworkGroup;
