namespace Jorvat.Game.Foundation.Signals.Purchases;

/// <summary>An early respawn was bought.</summary>
public sealed record RespawnHastenBoughtSignal;
