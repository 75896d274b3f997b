namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>The backend has not opened the battle.</summary>
public sealed record BattleStartFailedSignal(Response Result) : ServerRequestFailedSignal(Result);
