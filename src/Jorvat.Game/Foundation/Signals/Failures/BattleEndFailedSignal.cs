namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>The battle's end could not be reported.</summary>
public sealed record BattleEndFailedSignal(Response Result) : ServerRequestFailedSignal(Result);
