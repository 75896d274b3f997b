namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>A player has used a consumable.</summary>
public sealed record ConsumableUsedSignal(int PlayerId, int ConsumableId);
