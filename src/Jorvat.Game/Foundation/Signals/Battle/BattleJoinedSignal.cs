namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>The player has joined a battle.</summary>
public sealed record BattleJoinedSignal(bool IsTutorialBattle);
