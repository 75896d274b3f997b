namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A store purchase is complete.</summary>
public sealed record InAppPuchasedSignal(AnalyticsItemParameters AnalyticsItemParameters);
