namespace Jorvat.Game.Economy;

/// <summary>The kinds of ad unit.</summary>
public enum PlacementType
{
    Interstitial = 1,
    Rewarded1,
    Rewarded2,
    Rewarded3,
}
