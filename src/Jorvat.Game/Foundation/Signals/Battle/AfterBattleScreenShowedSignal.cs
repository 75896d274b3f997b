namespace Jorvat.Game.Foundation.Signals.Battle;

/// <summary>The after-battle screen has opened.</summary>
public sealed record AfterBattleScreenShowedSignal(bool IsProperEnd);
