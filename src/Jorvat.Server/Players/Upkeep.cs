using Jorvat.Server.Battles;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>Applies the time that has passed since a player's last call, so that the server needs no timers.</summary>
static class Upkeep
{
    public static void CatchUp(PlayerState player, GameTuning tuning, Moment now, Random random)
    {
        player.AddFuel(Math.Max(0, now.Stamp - player.FuelledAt) / tuning.Options.HangarController.RefuellingTime, now);
        player.FuelledAt = now.Stamp;
        ShortenWaits(player, tuning, now);
        foreach (var vehicle in player.Vehicles.Values)
            vehicle.CatchUp(now);
        if (IsFromWrongClock(player.PlayMoneyDay, now))
            player.PlayMoneyDay = now.Day;
        if (now.Day > player.Today.Number || IsFromWrongClock(player.Today.Number, now))
            StartDay(player, tuning, now, random);
    }

    /// <summary>
    /// A clock that ran ahead leaves moments that would not come for ages. None is further away than its wait is long. VIP
    /// and rents may be of any length, and those bought before a clock fell back look the same, so they are left alone.
    /// </summary>
    static void ShortenWaits(PlayerState player, GameTuning tuning, Moment now)
    {
        foreach (var vehicle in player.Vehicles.Values.Where(vehicle => vehicle.AwaitedModule != ModuleKind.None))
            vehicle.ModuleReadyTime = Math.Min(
                vehicle.ModuleReadyTime,
                tuning.Catalogue.ModuleTable.ArrivalAfter(vehicle.ModuleLevels[vehicle.AwaitedModule], now)
            );
        var today = player.Today;
        today.NextSpin = Math.Min(today.NextSpin, (long)now.Stamp + tuning.Options.WheelOfFortune.PauseSeconds);
        today.FlashSaleEnd = Math.Min(today.FlashSaleEnd, now.Unix + tuning.Store.Offers.FlashSaleSeconds);
        player.Allowance.ShortenWaits(now);
    }

    /// <summary>Tomorrow may have begun on a clock that was only a little fast.</summary>
    static bool IsFromWrongClock(int day, Moment now) => now.IsCredible && day > now.Day + 1;

    static void StartDay(PlayerState player, GameTuning tuning, Moment now, Random random)
    {
        var cameYesterday = player.Today.Number == now.Day - 1;
        if (cameYesterday)
            player.DaysInARow++;
        else if (player.Today.Number < now.Day)
        {
            player.DaysInARow = 1;
            player.DailyBonusIndex = 0;
        }

        if (player.GoldKitDaysLeft > 0)
        {
            player.GoldKitDaysLeft--;
            player.GoldKitWaiting += tuning.Store.GoldKit.DailyGold;
        }

        player.Today = new PlayerDay
        {
            Number = now.Day,
            DoubleExperience = [.. player.Vehicles.Keys],
            Quests =
            [
                .. tuning.Battles.Quests.Select(
                    (choices, index) => new DailyQuest(now.Day * 10 + index, ChooseQuest(player, choices, random))
                ),
            ],
        };
        player.ClientCopyIsStale = true;
    }

    /// <summary>Revenge is for who is destroyed now and then. Anybody else could not take any, however well he fights.</summary>
    static QuestGoal ChooseQuest(PlayerState player, QuestGoal[] choices, Random random)
    {
        var others = player.Battle is { Deaths: > 1 } ? [] : Array.FindAll(choices, goal => !goal.IsRevenge);
        var open = others is [] ? choices : others;
        return open[random.Next(open.Length)];
    }
}
