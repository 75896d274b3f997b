namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>The player has left a battle; the exit state is true for a normal exit.</summary>
public sealed record BattleLeftSignal(string Cause, bool ExitState);
