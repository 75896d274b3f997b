namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>More battle time was bought.</summary>
public sealed record GameProlongedSignal;
