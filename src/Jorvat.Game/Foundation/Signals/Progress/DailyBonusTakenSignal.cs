namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has taken the daily bonus.</summary>
public sealed record DailyBonusTakenSignal(ProfileInfo.Price Price, int Day);
