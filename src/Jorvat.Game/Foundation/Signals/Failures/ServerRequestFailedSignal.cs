namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>Base of the signals that carry a failed backend answer.</summary>
public record ServerRequestFailedSignal(Response Result);
