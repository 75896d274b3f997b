namespace Jorvat.Spares.Hangar;

/// <summary>So many of one consumable.</summary>
public readonly record struct ConsumableInventoryCell(int consumableId, int amount);
