namespace Jorvat.Game.Platform;

/// <summary>A product that the game wants to sell, with the ids that stores know it by, keyed by the store's name.</summary>
public sealed record StoreListing(string Id, StoreItemKind Kind, IReadOnlyDictionary<string, string>? StoreIds);
