/*
 * Builds the after-battle figures from a closed battle, joining the income in its outcome to the
 * tallies kept on its record. Members listed without a name of their own keep the name they have
 * on the record or its counters, so renaming one there renames it in the answer too.
 */
namespace Jorvat.Server.Battles;

/// <summary>The figures of the after-battle screen.</summary>
static class BattleSheet
{
    /// <summary>
    /// Income is taken from the outcome because the record's Silver and Experience are sums from
    /// before wages, doubling and the allowance. Base and VIP figures both go out, and
    /// IsBattleAsVip tells which pair was paid. A pickup that was not taken has no key and shows as
    /// 0.
    /// </summary>
    public static object Write(BattleRecord battle, BattleOutcome outcome) =>
        new
        {
            battle.Gold,
            SilverBase = outcome.Silver,
            SilverVIP = outcome.VipSilver,
            ExperienceBase = outcome.Experience,
            ExperienceVIP = outcome.VipExperience,
            battle.Fuel,
            SpeedBoosters = battle.Pickups.GetValueOrDefault("Boost"),
            ReloadBoosters = battle.Pickups.GetValueOrDefault("Reload"),
            AttackBoosters = battle.Pickups.GetValueOrDefault("Attack"),
            Heals = battle.Pickups.GetValueOrDefault("Health"),
            Mines = battle.Pickups.GetValueOrDefault("Landmine"),
            Missiles = battle.Pickups.GetValueOrDefault("MissileShell"),
            battle.Counters.Shoots,
            battle.Counters.ShootsSaclos,
            battle.Counters.ShootsIrcm,
            battle.Counters.Hits,
            battle.Counters.HitsSaclos,
            battle.Counters.TakenHits,
            battle.Counters.TakenHitsSaclos,
            battle.Counters.GivenDamage,
            battle.Counters.GivenDamageSaclos,
            battle.Counters.TakenDamage,
            battle.Counters.TakenDamageSaclos,
            battle.Frags,
            battle.Deaths,
            Mileage = battle.Counters.Odometer,
            IsBattleAsVip = battle.IsVip,
            IsDoubleExp = battle.IsDoubleExperience,
            battle.IsNewbie,
            battle.MaxKillsInARow,
            AssistKills = battle.Assists,
        };
}
