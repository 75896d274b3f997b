namespace Jorvat.Game.Platform;

/// <summary>An advert that comes unasked, or one that the player watches for a reward.</summary>
public enum AdvertKind
{
    Interstitial,
    Rewarded,
}
