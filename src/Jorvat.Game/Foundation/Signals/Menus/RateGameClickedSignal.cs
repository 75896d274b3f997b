namespace Jorvat.Game.Foundation.Signals.Menus;

/// <summary>The player has answered the prompt to rate the game.</summary>
public sealed record RateGameClickedSignal(bool GameRated);
