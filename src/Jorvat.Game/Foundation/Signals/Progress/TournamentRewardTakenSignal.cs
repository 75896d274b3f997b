namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The player has taken a weekly award.</summary>
public sealed record TournamentRewardTakenSignal(string AreaName, ProfileInfo.Price Award);
