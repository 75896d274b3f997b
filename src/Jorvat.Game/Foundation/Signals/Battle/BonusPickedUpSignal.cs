namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>The own vehicle has picked up a bonus.</summary>
public sealed record BonusPickedUpSignal(string BonusType);
