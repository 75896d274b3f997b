namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A consumable was bought.</summary>
public sealed record ConsumableBoughtSignal(int ProductId) : ProductBoughtSignal(ProductId);
