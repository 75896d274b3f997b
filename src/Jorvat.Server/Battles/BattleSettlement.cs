using Jorvat.Server.Calls;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Battles;

/// <summary>Works out what a battle has earned, and pays it.</summary>
static class BattleSettlement
{
    /// <summary>A battle whose end has not been reported pays what was reported from it.</summary>
    public static void CloseAbandoned(Call call)
    {
        foreach (var battle in new[] { call.Player.Battle, call.Player.OvertakenBattle })
        {
            if (battle is not { Outcome: null })
                continue;
            Close(call, battle, new BattleEvent(BattleEvent.End, 0));
            battle.IsAbandoned = true;
        }
    }

    /// <summary>Lets an abandoned battle take the reports that still come, after a restart or from another computer.</summary>
    public static void Reopen(PlayerState player, BattleRecord battle)
    {
        if (IsFromToday(player, battle) && battle is { IsDoubleExperience: true, Outcome.Experience: 0 })
            battle.IsDoubleExperience = player.Today.DoubleExperience.Remove(battle.VehicleId);
        battle.Advance = battle.Outcome;
        battle.Outcome = null;
        battle.IsAbandoned = false;
    }

    public static void Close(Call call, BattleRecord battle, BattleEvent end)
    {
        var player = call.Player;
        var pay = call.Tuning.Battles.Pay;
        var isProper = end.IsProperBattleEnd > 0;
        var isPaid = isProper && (!battle.IsTutorial || !player.TutorialPaid);
        player.TutorialPaid |= isProper && battle.IsTutorial;

        var scale = pay.ScaleOf(battle);
        var wages = battle.Frags * pay.SilverPerKill + (isPaid ? pay.SilverForFinishing : 0);
        var silver = battle.Silver + (int)(wages * scale);
        var experience =
            (battle.Experience + (isPaid ? (int)(pay.ExperienceForFinishing * scale) : 0))
            * (battle.IsDoubleExperience ? 2 : 1);
        var award = isPaid && end.IsEnoughPlayers ? AwardFor(battle, end, pay) : 0;

        // What was paid when the battle was abandoned has been taken from the allowance already.
        var (paidSilver, paidExperience) = (battle.Advance?.Silver ?? 0, battle.Advance?.Experience ?? 0);
        var outcome = battle.Outcome = new BattleOutcome(
            end.Place,
            isProper,
            end.IsEnoughPlayers,
            Money.Silver(Allow(call, battle, Ration.Silver, (int)(award * scale)))
        ).WithIncome(
            paidSilver + Allow(call, battle, Ration.Silver, silver - paidSilver),
            paidExperience + Allow(call, battle, Ration.Experience, experience - paidExperience),
            call.Tuning.Options.ProfileInfo
        );
        battle.CanBeDoubled = !battle.IsTutorial && battle.Advance == null && outcome.Silver + outcome.Experience > 0;
        player.Earn(outcome.Award);
        PayIncome(player, battle, outcome.Less(battle.Advance));
        GiveBackWhatWasInVain(call, battle, end, outcome);
    }

    /// <summary>Fuel is for who got as far as the map, and the day's double experience for who earned any.</summary>
    static void GiveBackWhatWasInVain(Call call, BattleRecord battle, BattleEvent end, BattleOutcome outcome)
    {
        var isUnused = battle is { IsDoubleExperience: true, VehicleId: > 0 } && outcome.Experience == 0;
        if (isUnused && IsFromToday(call.Player, battle))
            call.Player.Today.DoubleExperience.Add(battle.VehicleId);
        if (end is not { TimeInBattle: 0, IsProperBattleEnd: 0 } || battle.AppliedEvents.Count > 1)
            return;

        // The end's own figures may have fulfilled a quest.
        if (battle.Quest is { IsComplete: true })
            return;
        call.Player.AddFuel(battle.Price, call.Now);
        battle.Price = 0;
    }

    static bool IsFromToday(PlayerState player, BattleRecord battle) =>
        battle.Started >= (long)player.Today.Number * Moment.SecondsPerDay;

    /// <summary>Pays the income of a closed battle a second time, and tells how much of it.</summary>
    public static BattleOutcome PayAgain(Call call, BattleRecord battle, BattleOutcome outcome)
    {
        var paid = outcome.WithIncome(
            Allow(call, battle, Ration.Silver, outcome.Silver),
            Allow(call, battle, Ration.Experience, outcome.Experience),
            call.Tuning.Options.ProfileInfo
        );
        PayIncome(call.Player, battle, paid);
        return paid;
    }

    /// <summary>As much of a claim from the battle as the player's allowance still holds.</summary>
    public static int Allow(Call call, BattleRecord battle, Ration ration, int claimed) =>
        call.Player.Allowance.Take(ration, claimed, call.Tuning.Battles.MostOf(ration, battle.VehicleGroup), call.Now);

    static void PayIncome(PlayerState player, BattleRecord battle, BattleOutcome outcome)
    {
        player.Earn(Money.Silver(battle.IsVip ? outcome.VipSilver : outcome.Silver));
        player.AddExperience(battle.IsVip ? outcome.VipExperience : outcome.Experience);
    }

    static int AwardFor(BattleRecord battle, BattleEvent end, BattleRules.Wages pay)
    {
        if (battle.IsTeamBattle)
            return end.MyTeamScore > end.EnemyTeamScore ? pay.SilverForTeamWin : 0;
        return end.Place > 0 ? pay.SilverByPlace.ElementAtOrDefault(end.Place - 1) : 0;
    }
}
