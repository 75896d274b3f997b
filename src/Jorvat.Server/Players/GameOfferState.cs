namespace Jorvat.Server.Players;

/// <summary>How far a player has followed the offer of another game.</summary>
public enum GameOfferState
{
    Clicked,
    Installed,
}
