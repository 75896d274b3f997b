namespace Jorvat.Game.Economy.Adverts;

/// <summary>The forms of advert.</summary>
public enum AdsType
{
    None,
    Any,
    Interstitial,
    Rewarded,
    Banner,
}
