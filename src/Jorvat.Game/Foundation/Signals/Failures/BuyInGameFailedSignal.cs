namespace Jorvat.Game.Foundation.Signals.Failures;

/// <summary>The backend has refused a purchase in battle.</summary>
public sealed record BuyInGameFailedSignal(Response Result) : ServerRequestFailedSignal(Result);
