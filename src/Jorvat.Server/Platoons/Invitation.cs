namespace Jorvat.Server.Platoons;

/// <summary>A captain's wish that a player join his squad.</summary>
sealed record Invitation(int PlatoonId, PlatoonMember Captain, int Guest, DateTimeOffset Made);
