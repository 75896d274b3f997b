namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>A lesson of the battle tutorial is done.</summary>
public sealed record BattleTutorialStepCompletedSignal(int TutorialId);
