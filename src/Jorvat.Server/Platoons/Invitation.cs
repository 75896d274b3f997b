using System.Net;

namespace Jorvat.Server.Platoons;

/// <summary>A captain's wish that a player join his squad.</summary>
/// <param name="Home">The captain's address.</param>
sealed record Invitation(int PlatoonId, PlatoonMember Captain, IPAddress Home, int Guest, DateTimeOffset Made);
