namespace Jorvat.Game.Economy;

/// <summary>The places in the game for which an advert is asked.</summary>
public enum GamePlacementID
{
    None,
    Any,
    WheelOfFortune,
    AfterBattle,
    ModuleDelivery,
    RewardedVideoController,
    CommonInterstitial,
}
