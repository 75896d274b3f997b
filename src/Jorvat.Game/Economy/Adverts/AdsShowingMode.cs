namespace Jorvat.Game.Economy;

/// <summary>The moments at which a full-screen advert may be shown.</summary>
[Flags]
public enum AdsShowingMode
{
    Nowhere = 0,
    BeforeBattle = 1,
    AfterBattle = 2,
    OnQuit = 4,
    Everywhere = 7,
}
