namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A vehicle was bought.</summary>
public sealed record VehicleBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);
