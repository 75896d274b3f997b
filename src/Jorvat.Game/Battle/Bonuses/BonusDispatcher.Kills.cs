/*
 * Drops a bonus where a vehicle was destroyed, and works out amounts of silver and experience. A
 * kill comes to OnTankKilled, and GenerateKillBonus, on the master, picks the gold rush pot or a
 * random find and hands it to Spawn. ExperienceBonusAmount serves two ends: the instant reward
 * that BattleController counts for a kill or an assist, and the size of an experience drop.
 * RecalcBonusValueForItem cuts a find whose taker is in the dropper's clan.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

// What a destroyed vehicle leaves behind, and what it is worth.
public sealed partial class BonusDispatcher
{
    const int MIN_SILVER_AMOUNT = 50;

    // Amounts are multiples of these.
    const int SilverStep = 20;
    const int ExperienceStep = 5;

    /// <param name="position">Where it drops; at the victim when left out.</param>
    public static void GenerateKillBonus(
        VehicleController? victim,
        VehicleController? attacker,
        Vector3 position = default
    )
    {
        // One client drops for the whole room, or each would add a bonus of its own.
        if (!Multiplayer.IsMaster)
            return;
        if (victim is null)
        {
            DT.LogError("GenerateKillBonus(): no victim specified!");
            return;
        }

        // The leader is looked at first, so the pot falls even without a killer, and in place of
        // the usual loot.
        var drop =
            victim.data.playerId == GoldRush.Leader ? ReleasePot()
            : attacker is null ? default
            : DrawLoot(victim, attacker);
        if (drop.Template is null)
            return;

        // A position of exactly zero counts as left out; the drop then lies half a unit above the
        // victim.
        var place = position == default ? victim.SceneObject.Position + Vectors.Up / 2 : position;
        Spawn(drop.Template, place, new(drop.Amount, 0, Multiplayer.Time, victim.data.playerId));
    }

    public static int SilverBonusAmount(VehicleController victim, int tankGroupDelta)
    {
        var amounts = GameData.BonusAmountsData;
        var luck = Rng.Range(amounts.minRandomCoefficient, amounts.maxRandomCoefficient);
        var worth =
            luck * victim.MaxArmor / amounts.GetDividerValue(tankGroupDelta, BonusType.Silver, victim.IsBot, false);
        // The minimum comes after the rounding and needn't be a multiple of the step: a worth of
        // 33 ends as 50.
        return Math.Max(MIN_SILVER_AMOUNT, MiscTools.Round(Maths.RoundToInt(worth), SilverStep));
    }

    /// <param name="instant">What the kill itself earns, and not what it drops.</param>
    public static int ExperienceBonusAmount(VehicleController victim, VehicleController attacker, bool instant)
    {
        if (victim == attacker)
            return 0;

        var divider = GameData.BonusAmountsData.GetDividerValue(
            victim.VehicleGroup - attacker.VehicleGroup,
            BonusType.Experience,
            victim.IsBot,
            instant
        );
        var experience = MiscTools.Round(Maths.RoundToInt(victim.MaxArmor / divider), ExperienceStep);
        // The ratio is applied after the rounding and the result cut to a whole number: 35 at 0.5
        // gives 17. A drop isn't reduced here, since RecalcBonusValueForItem does that once its
        // taker is known.
        return instant && StaticContainer.AreClanmates(victim, attacker)
            ? (int)(experience * GameData.ClanmateScoreBonusRatio)
            : experience;
    }

    /// <summary>Without a known killer only the pot is dropped, and in the training nothing, as no find in it is paid.</summary>
    static void OnTankKilled(Kill kill)
    {
        if (!ProfileInfo.IsBattleTutorial && BattleController.allVehicles.TryGetValue(kill.Victim, out var victim))
            GenerateKillBonus(victim, BattleController.allVehicles.GetValueOrDefault(kill.Killer));
    }

    static (string? Template, int Amount) ReleasePot()
    {
        // Set here at once, without waiting for the room's echo, so that the same pot can't be
        // released twice.
        GoldRush.Leader = 0;
        Multiplayer.Room?.SetProperty(RoomKeys.GoldLeader, 0);
        return ("Bonus_GoldRush", GoldRush.TotalStake);
    }

    static (string? Template, int Amount) DrawLoot(VehicleController victim, VehicleController attacker)
    {
        var chances = GameData.BonusChancesData;
        var level = attacker.data.playerLevel;
        // The level counts squared against gold: with a chance of 100 and a minimum of 10, level 5
        // is left with 75 and level 10 with 10.
        var goldChance = Maths.Clamp(chances.goldChance - level * level, chances.goldChanceMin, chances.goldChance);
        // When experience is drawn but comes out as 0, as for a vehicle that destroyed itself, the
        // default has no template and nothing is dropped.
        return MiscTools.GetRandomIndex(goldChance, chances.silverChance, chances.experienceChance) switch
        {
            0 => ("Bonus_Gold", 1),
            1 => ("Bonus_Silver", SilverBonusAmount(victim, victim.VehicleGroup - attacker.VehicleGroup)),
            _ when ExperienceBonusAmount(victim, attacker, instant: false) is > 0 and var amount => (
                "Bonus_Experience",
                amount
            ),
            _ => default,
        };
    }

    /// <summary>What a clan mate has dropped is worth less.</summary>
    static void RecalcBonusValueForItem(BonusItem item, VehicleController getter)
    {
        var info = item.info;
        if (!StaticContainer.AreClanmates(BattleController.allVehicles.GetValueOrDefault(info.ownerId), getter))
            return;

        // Rounded down: silver of 100 at 0.5 becomes 50 and then 40. The stored amount is
        // overwritten, so a second call would cut it again.
        info.amount = item.bonusType switch
        {
            BonusType.Silver => MiscTools.Round(
                (int)(GameData.ClanmateSilverBonusRatio * info.amount),
                SilverStep,
                alwaysDown: true
            ),
            BonusType.Experience => MiscTools.Round(
                (int)(GameData.ClanmateScoreBonusRatio * info.amount),
                ExperienceStep,
                alwaysDown: true
            ),
            _ => info.amount,
        };
    }
}
