/*
 * Pays the daily bonus, level-up awards and waiting gold, each governed by a marker on the player
 * that moves on in the same call. The profile parts are reported even when nothing is due.
 */
using Jorvat.Server.Players;

namespace Jorvat.Server.Calls;

/// <summary>Awards that wait to be collected. A second claim gives nothing but succeeds, so that its window can close.</summary>
static class AwardCalls
{
    public static void TakeDailyBonus(Call call)
    {
        var player = call.Player;
        var days = call.Tuning.Options.DailyBonus;
        call.Report(ProfileParts.Money | ProfileParts.Day | ProfileParts.Wheel | ProfileParts.Awards);
        if (player.Today.BonusTaken)
            return;

        // The remainder keeps a stored index valid if the list of days has become shorter.
        player.Earn(days[player.DailyBonusIndex % days.Length].Price);
        player.DailyBonusIndex = (player.DailyBonusIndex + 1) % days.Length;
        player.Today.BonusTaken = player.ClientCopyIsStale = true;
    }

    public static void TakeLevelUpAward(Call call)
    {
        var player = call.Player;
        var rules = call.Tuning.Options.GameData;
        call.Report(ProfileParts.Money | ProfileParts.Fuel | ProfileParts.Awards);
        if (player.LastLevelUpAward >= player.Level)
            return;

        // One call pays one level: at level 5 with 3 last paid, this call pays for 4 and the next
        // for 5.
        var level = ++player.LastLevelUpAward;
        player.Earn(Money.Silver(level * rules.LevelUpAwardCoeffSilver));
        // Gold rounds up, so level 3 at a coefficient of 0.5 gives 2.
        player.Earn(Money.Gold((int)MathF.Ceiling(level * rules.LevelUpAwardCoeffGold)));
        player.FillTank(call.Now);
    }

    public static void TakeGoldKitReward(Call call)
    {
        call.Player.Earn(Money.Gold(call.Player.GoldKitWaiting));
        // Cleared only after the payment has read it; a repeated claim then earns 0.
        call.Player.GoldKitWaiting = 0;
        call.Report(ProfileParts.Money | ProfileParts.Awards);
    }
}
