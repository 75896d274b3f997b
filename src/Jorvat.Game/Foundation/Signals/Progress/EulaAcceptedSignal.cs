namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has accepted the agreement.</summary>
public sealed record EulaAcceptedSignal;
