using Jorvat.Game.Platform;

namespace Jorvat.Game.Economy;

/// <summary>One purchase that the store has reported.</summary>
public sealed record IapPayment(StoreItem Product, string Receipt, DateTime Time);
