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
        foreach (var vehicle in player.Vehicles.Values)
            vehicle.CatchUp(now);
        if (now.Day > player.Today.Number)
            StartDay(player, tuning, now, random);
    }

    static void StartDay(PlayerState player, GameTuning tuning, Moment now, Random random)
    {
        var cameYesterday = player.Today.Number == now.Day - 1;
        player.DaysInARow = cameYesterday ? player.DaysInARow + 1 : 1;
        if (!cameYesterday)
            player.DailyBonusIndex = 0;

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
                    (choices, index) => new DailyQuest(now.Day * 10 + index, choices[random.Next(choices.Length)])
                ),
            ],
        };
        player.ClientCopyIsStale = true;
    }
}
