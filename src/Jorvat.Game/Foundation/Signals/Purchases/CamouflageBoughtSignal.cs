namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A camouflage was rented.</summary>
public sealed record CamouflageBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);
