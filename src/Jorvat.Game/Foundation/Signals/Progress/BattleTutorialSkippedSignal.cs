namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has skipped the battle tutorial.</summary>
public sealed record BattleTutorialSkippedSignal;
