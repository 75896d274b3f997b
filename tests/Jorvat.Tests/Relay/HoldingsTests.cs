/*
 * Fills a Holdings of 1000 places and checks who has to leave. Take adds a thing and removes the
 * one that DisplacedBy names, if any. A thing is in use while IdleSince is null; otherwise a
 * rising count tells which has been idle longest.
 */
using System.Globalization;
using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Tests.Relay;

public class HoldingsTests
{
    readonly Holdings<Thing> things = new(inAll: 1000, ofOneAddress: 1000, (thing, _) => thing.IdleSince);
    int taken;

    [Theory]
    [InlineData(1), InlineData(5), InlineData(50)]
    public void Hoarders_make_room_for_whoever_comes_and_first_with_what_is_idle_longest(int hoarders)
    {
        var fights = Enumerable.Range(0, 10).Select(_ => Take("192.0.2.1", isInUse: true)).ToList();
        var hoard = Enumerable
            .Range(0, 2000)
            .Select(number => Take($"198.51.100.{number % hoarders}", isInUse: false))
            .ToList();
        var newcomers = Enumerable
            .Range(0, 500)
            .Select(number => Take($"10.0.0.{number / 2}", isInUse: false))
            .ToList();

        Assert.All(fights.Concat(newcomers), thing => Assert.Contains(thing, things.All));
        // Ten fights and 500 newcomers stay, which leaves 1000 - 510 = 490 places for the latest
        // of the hoard, however many hoarders share it.
        Assert.Equal(hoard.Skip(hoard.Count - 490), things.All.Intersect(hoard).OrderBy(thing => thing.IdleSince));
    }

    /// <summary>
    /// With n addresses the limit is n / (n + 1) of 1000: 500 for one, 833 for five, 980 for fifty.
    /// The thousand IPv6 addresses share their first three groups and so count as one.
    /// </summary>
    [Theory]
    [InlineData(1, "198.51.100.0", 500)]
    [InlineData(5, "198.51.100.{0}", 833)]
    [InlineData(50, "198.51.100.{0}", 980)]
    [InlineData(1000, "2001:db8:1:{0:x}::1", 500)]
    public void Who_uses_all_that_he_takes_leaves_as_much_to_any_other(int addresses, string format, int most)
    {
        for (var number = 0; number < 2000; number++)
            Take(string.Format(CultureInfo.InvariantCulture, format, number % addresses), isInUse: true);

        Assert.InRange(things.All.Count, most - 1, most + 1);
    }

    Thing Take(string address, bool isInUse)
    {
        var thing = new Thing { IdleSince = isInUse ? null : taken++ };
        things.Add(HomeAddress.Of(IPAddress.Parse(address)), thing);
        if (things.DisplacedBy(thing, now: taken) is { } leaving)
            things.Remove(leaving);
        return thing;
    }

    sealed class Thing
    {
        public double? IdleSince { get; init; }
    }
}
