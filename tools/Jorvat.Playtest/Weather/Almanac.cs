/*
 * Brings an expiry close, so that it falls a chosen number of seconds after the present moment of
 * the simulated clock. The day and the week end for everyone, so for these the clock itself is
 * moved on. Whatever belongs to one player is changed in his stored record instead, and the clock
 * stays where it is.
 */
using Jorvat.Server.Players;

namespace Jorvat.Playtest.Weather;

/// <summary>Knows when things end, and brings a player's clock or his things to shortly before that.</summary>
sealed class Almanac(Testbed bed)
{
    /// <summary>Seconds for which a starter kit is on offer, and a week.</summary>
    const long Week = 7 * 86_400;

    DateTimeOffset Now => bed.Clock.GetUtcNow();

    /// <summary>Nobody's game may be running, as it would not hear of the change.</summary>
    public void Approach(Trouble end, int playerId, double secondsAhead)
    {
        var unix = Now.ToUnixTimeMilliseconds() / 1000.0 + secondsAhead;
        // Rents and deliveries take a stamp 365 days lower than the Unix seconds that the other
        // ends use.
        var stamp = unix - 365 * 86_400;
        switch (end)
        {
            case Trouble.NewDay:
                SkipTo(new DateTimeOffset(Now.UtcDateTime.Date.AddDays(1), TimeSpan.Zero), secondsAhead);
                break;
            case Trouble.WeekEnd:
                // On a Wednesday (1 - 3 + 7) % 7 gives 5 days, on a Sunday (1 - 0 + 7) % 7 gives
                // 1.
                var daysToMonday = ((int)DayOfWeek.Monday - (int)Now.DayOfWeek + 7) % 7;
                SkipTo(new DateTimeOffset(Now.UtcDateTime.Date.AddDays(daysToMonday), TimeSpan.Zero), secondsAhead);
                break;
            case Trouble.KitEnd:
                // The offer runs for a week from joining, so he is made to have joined a week
                // before the wanted end.
                bed.Backend.Edit(playerId, player => player.Joined = (long)unix - Week);
                break;
            case Trouble.OfferEnd:
                bed.Backend.Edit(playerId, player => player.Today.FlashSaleEnd = (long)unix);
                break;
            case Trouble.VipEnd:
                bed.Backend.Edit(playerId, player => player.VipUntil = (long)unix);
                break;
            case Trouble.RentEnd:
                bed.Backend.Edit(playerId, player => EndRents(player, stamp));
                break;
            case Trouble.DeliveryEnd:
                bed.Backend.Edit(playerId, player => HastenDeliveries(player, stamp));
                break;
        }
    }

    static void EndRents(PlayerState player, double stamp)
    {
        foreach (
            var rents in player.Vehicles.Values.SelectMany(vehicle =>
                new[] { vehicle.OwnedCamouflages, vehicle.OwnedDecals }
            )
        )
            for (var index = 0; index < rents.Count; index++)
                rents[index] = rents[index] with { DeathTime = stamp };
    }

    static void HastenDeliveries(PlayerState player, double stamp)
    {
        foreach (var vehicle in player.Vehicles.Values.Where(vehicle => vehicle.AwaitedModule != ModuleKind.None))
            vehicle.ModuleReadyTime = stamp;
    }

    /// <summary>
    /// At 23:00 with 30 seconds ahead, the gap to midnight is 59 minutes 30 seconds. If the end is
    /// already nearer than that, the clock stays.
    /// </summary>
    void SkipTo(DateTimeOffset end, double secondsAhead)
    {
        var gap = end - Now - TimeSpan.FromSeconds(secondsAhead);
        if (gap > TimeSpan.Zero)
            bed.Skip(gap);
    }
}
