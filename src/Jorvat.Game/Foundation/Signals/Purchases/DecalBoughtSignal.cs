namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A decal was rented.</summary>
public sealed record DecalBoughtSignal(int ProductId, int DiscountValue) : ProductBoughtSignal(ProductId);
