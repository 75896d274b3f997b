namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has taken a new nickname.</summary>
public sealed record NickNameChangedSignal;
