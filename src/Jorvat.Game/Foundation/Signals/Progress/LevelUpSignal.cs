namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has reached a new level.</summary>
public sealed record LevelUpSignal(int NewLevel);
