using Jorvat.Game.Economy;

namespace Jorvat.Spares.Economy;

/// <summary>A store and a product's id there.</summary>
public readonly record struct StoreId(Store Store, string Id);
