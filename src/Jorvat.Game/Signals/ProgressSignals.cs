using Jorvat.Game.Data;

namespace Jorvat.Game.Signals;

/// <summary>The player has skipped the battle tutorial.</summary>
public sealed record BattleTutorialSkippedSignal;

/// <summary>A lesson of the battle tutorial is done.</summary>
public sealed record BattleTutorialStepCompletedSignal(int TutorialId);

/// <summary>The player has taken the daily bonus.</summary>
public sealed record DailyBonusTakenSignal(ProfileInfo.Price Price, int Day);

/// <summary>The nickname step is over, with or without a name.</summary>
public sealed record EnterNickNameTutorialCompletedSignal(bool NickNameEntered);

/// <summary>The player has accepted the agreement.</summary>
public sealed record EulaAcceptedSignal;

/// <summary>The wheel of fortune has stopped on a sector.</summary>
public sealed record FortuneWheelRolledSignal(int SectorId);

/// <summary>A step of the hangar tutorial is done.</summary>
public sealed record HangarTutorialStepCompletedSignal(int TutorialId);

/// <summary>The player has reached a new level.</summary>
public sealed record LevelUpSignal(int NewLevel);

/// <summary>The player has taken a new nickname.</summary>
public sealed record NickNameChangedSignal;

/// <summary>The player has taken a weekly award.</summary>
public sealed record TournamentRewardTakenSignal(string AreaName, ProfileInfo.Price Award);
