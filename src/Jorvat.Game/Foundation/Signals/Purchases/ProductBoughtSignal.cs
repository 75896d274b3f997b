namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>Base of the signals that name a bought item.</summary>
public abstract record ProductBoughtSignal(int ProductId);
