/*
 * Holds one snapshot of distance, shots, hits and damage, compared by value. It cannot change once
 * made, so a BattleRecord starts with all zeros and moves on by taking a whole new snapshot.
 */
namespace Jorvat.Server.Battles;

/// <summary>The running totals that the client sends with every report.</summary>
public sealed record BattleCounters
{
    public double Odometer { get; init; }
    public int Shoots { get; init; }
    public int ShootsSaclos { get; init; }
    public int ShootsIrcm { get; init; }
    public int Hits { get; init; }
    public int HitsSaclos { get; init; }
    public int TakenHits { get; init; }
    public int TakenHitsSaclos { get; init; }
    public int GivenDamage { get; init; }
    public int GivenDamageSaclos { get; init; }
    public int TakenDamage { get; init; }
    public int TakenDamageSaclos { get; init; }
}
