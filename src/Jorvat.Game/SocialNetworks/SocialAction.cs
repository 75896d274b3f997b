namespace Jorvat.Game.SocialNetworks;

/// <summary>What a player can be rewarded for doing on a social network.</summary>
public enum SocialAction
{
    bookmarked,
    joined,
    shared,
    invited,
    activated,
}
