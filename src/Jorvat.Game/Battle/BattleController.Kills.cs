/*
 * Handles the deaths and respawns that reach this client. OnVehicleKilled explodes the victim,
 * then counts the death, the kill and the assist as far as they concern this client, in rows,
 * server calls and events. An own death opens the table in the AfterDeath state; when the table's
 * timer stops, AfterCountdown asks for the respawn, and OnVehicleRespawned hides the table and
 * applies the bonuses queued by RememberBonus.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

// Kills, assists and the way back into the battle. Each client counts for the vehicles it owns, and for no others.
public sealed partial class BattleController
{
    const float RespawnBonusDuration = 30;

    /// <summary>A bonus that was bought, for gold, while waiting for the respawn.</summary>
    public readonly record struct AfterRespawnBonus(BonusType Type, int Price);

    readonly Queue<AfterRespawnBonus> afterRespawnBonuses = [];

    /// <summary>Who last destroyed the own vehicle; 0 once that has been avenged.</summary>
    public int LastOffender { get; private set; }

    static bool AssistKillOn => GameData.minPercentageDamageForAssist < 1 && GameData.percentageExpForAssist > 0;

    public static void RememberBonus(BonusType bonusType, int price) =>
        Instance?.afterRespawnBonuses.Enqueue(new(bonusType, price));

    /// <summary>Nothing counts for a player whose time is up, but his client may still have the others' bots.</summary>
    static bool IsScoredHere(VehicleController vehicle) => vehicle.IsMine && (vehicle.IsBot || !IsBattleFinished);

    static void AfterCountdown()
    {
        // The table's timer may stop after the battle has ended, when nobody should come back.
        if (!IsBattleFinished)
            MyVehicle?.MakeRespawn(forced: false, restoreLife: true, firstTime: false);
    }

    static void CalculateAssistKill(VehicleController victim, int killerId)
    {
        var damages = victim.KillersDamage;
        // The share is taken of the damages recorded on the victim, summed as float so that the
        // division keeps its fraction: 30 of 120 gives 0.25, which passes a minimum of 0.2. The
        // killer is left out here, since OnMySideAttacker deals with him.
        if (
            AssistKillOn
            && !IsBattleFinished
            && killerId != MyPlayerId
            && MyVehicle is { } own
            && damages.TryGetValue(MyPlayerId, out var damage)
            && GameData.minPercentageDamageForAssist <= damage / damages.Values.Sum(dealt => (float)dealt)
        )
            OnMySideAssistAttacker(victim, own, damage);
        // Cleared whether or not an assist was earned, so that damage from this life can't count
        // in the next.
        victim.ClearKillAssistDamage();
    }

    static void OnMySideAssistAttacker(VehicleController victim, VehicleController own, int damage)
    {
        if (victim == own || StaticContainer.AreFriends(victim, own))
            return;

        var experience = BonusDispatcher.ExperienceBonusAmount(victim, own, instant: true);
        var share = Maths.RoundToInt(GameData.percentageExpForAssist * experience);
        Manager.BattleServer.AssistKill(victim.MaxArmor, damage, experience, victim.data.profileId);
        ScoreCounter.ScoreInto(own, share);
        if (!ProfileInfo.IsBattleTutorial)
            Notifier.Instance?.ShowBonus_OnMySideAssistAtk(victim.statistics.playerName);
        Dispatcher.Send(EventId.ExperienceAcquired, new ExperienceGain(share));
    }

    /// <summary>The killer may have left while his shell was in the air; the victim dies all the same.</summary>
    void OnVehicleKilled(int victimId, int attackerId)
    {
        // A victim already exploded is passed over, so a repeated message doesn't count the kill
        // twice.
        if (!allVehicles.TryGetValue(victimId, out var victim) || victim.m_isExploded)
            return;

        var attacker = allVehicles.GetValueOrDefault(attackerId);
        victim.Explode();
        // Victim and killer are judged apart: this client may own both, one of them or neither.
        if (IsScoredHere(victim))
            OnMySideVictim(victim, attacker);
        if (attacker is not null && IsScoredHere(attacker))
            OnMySideAttacker(victim, attacker);
        CalculateAssistKill(victim, attackerId);
    }

    void OnMySideVictim(VehicleController victim, VehicleController? attacker)
    {
        ScoreCounter.DeathInto(victim, 1);
        // A bot's death goes no further than its row; the statistics, the table and the server
        // call belong to the player himself.
        if (victim.IsBot)
            return;

        BattleStatisticsManager.BattleStats["Deaths"]++;
        LastOffender = attacker?.data.playerId ?? 0;
        ShowTable(StatTable.TableState.AfterDeath);
        Manager.BattleServer.Death(attacker?.data.profileId ?? 0);
    }

    void OnMySideAttacker(VehicleController victim, VehicleController attacker)
    {
        if (victim == attacker || StaticContainer.AreFriends(victim, attacker))
            return;

        var experience = BonusDispatcher.ExperienceBonusAmount(victim, attacker, instant: true);
        ScoreCounter.KillInto(attacker, 1);
        ScoreCounter.ScoreInto(attacker, experience);
        if (attacker.IsBot)
            return;

        Manager.BattleServer.Kill(victim.data.profileId, experience);
        BattleStatisticsManager.BattleStats["Frags"]++;
        if (!ProfileInfo.IsBattleTutorial)
            CelebrateKill(victim.statistics);
        Dispatcher.Send(EventId.ExperienceAcquired, new ExperienceGain(experience));
    }

    void CelebrateKill(PlayerStat victim)
    {
        if (victim.playerId == LastOffender)
        {
            // Cleared at once, so that one death is avenged only once, however often the same
            // player is destroyed afterwards.
            LastOffender = 0;
            Dispatcher.Send(EventId.RevengeDone, victim.playerId);
        }
        Notifier.Instance?.ShowBonus_OnMySideAtk(victim.playerName);
    }

    void OnVehicleRespawned(int playerId)
    {
        if (playerId != MyPlayerId || MyVehicle is not { } own)
            return;

        StatTable.Hide();
        // The queue is emptied even where a type yields no effect, so nothing is left over for the
        // next respawn.
        while (afterRespawnBonuses.TryDequeue(out var bonus))
            if (Boosters.EffectOf(bonus.Type, RespawnBonusDuration) is { } effect)
                own.ApplyEffect(effect);
    }
}
