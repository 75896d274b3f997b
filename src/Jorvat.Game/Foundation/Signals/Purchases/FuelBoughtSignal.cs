namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>The fuel was filled up for gold.</summary>
public sealed record FuelBoughtSignal;
