namespace Jorvat.Game.Platform;

/// <summary>Who is logged in to Facebook, and what he has granted the game.</summary>
public sealed record FacebookToken(string UserId, IReadOnlyList<string> Permissions);
