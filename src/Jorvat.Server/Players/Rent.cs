namespace Jorvat.Server.Players;

/// <summary>A camouflage or decal held for <paramref name="Lifetime"/> hours, until a moment on the 1971 clock.</summary>
public sealed record Rent(int Id, double Lifetime, double DeathTime);
