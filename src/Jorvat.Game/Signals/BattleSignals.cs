namespace Jorvat.Game.Signals;

/// <summary>The after-battle screen has opened.</summary>
public sealed record AfterBattleScreenShowedSignal(bool IsProperEnd);

/// <summary>The player has joined a battle.</summary>
public sealed record BattleJoinedSignal(bool IsTutorialBattle);

/// <summary>The player has left a battle; the exit state is true for a normal exit.</summary>
public sealed record BattleLeftSignal(string Cause, bool ExitState);

/// <summary>The own vehicle has picked up a bonus.</summary>
public sealed record BonusPickedUpSignal(string BonusType);

/// <summary>A player has used a consumable.</summary>
public sealed record ConsumableUsedSignal(int PlayerId, int ConsumableId);

/// <summary>The backend has closed the running battle.</summary>
public sealed record SignalResponseBattleClosed;
