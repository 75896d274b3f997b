namespace Jorvat.Server.Tuning;

/// <summary>The options' "ClanSettings".</summary>
sealed record ClanRules(int MaxMembers = 10);
