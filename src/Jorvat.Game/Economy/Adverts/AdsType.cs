namespace Jorvat.Game.Economy;

/// <summary>The forms of advert.</summary>
public enum AdsType
{
    None,
    Any,
    Interstitial,
    Rewarded,
    Banner,
}
