namespace Jorvat.Spares.Vehicle;

/// <summary>The hits on one victim, summed up.</summary>
public sealed record ShellHitInfo(int Damage, Vector3 LastHitPosition);
