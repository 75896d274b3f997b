namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>A step of the hangar tutorial is done.</summary>
public sealed record HangarTutorialStepCompletedSignal(int TutorialId);
