namespace Jorvat.Game.Economy;

/// <summary>A store and a product's id there.</summary>
public readonly record struct StoreId(Store Store, string Id);
