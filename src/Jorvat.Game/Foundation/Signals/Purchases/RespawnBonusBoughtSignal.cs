namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>A bonus for the next life was bought.</summary>
public sealed record RespawnBonusBoughtSignal(string BonusType);
