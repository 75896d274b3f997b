/*
 * Exercises AddressTurns and HomeAddress, with time passed in as a plain number so that the sums
 * can be followed. The first test spends through TrySpend; the second queues addresses with Wait,
 * and ServeNext takes one, moves the clock on by the cost and charges it.
 */
using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Tests.Relay;

public class AddressTurnsTests
{
    static readonly IPAddress Greedy = IPAddress.Parse("192.0.2.1");
    static readonly IPAddress Modest = IPAddress.Parse("192.0.2.2");

    [Fact]
    public void An_address_is_held_to_its_share_only_while_others_are_about()
    {
        var turns = new AddressTurns<string>(share: 0.25, most: 2);
        int Begun(IPAddress address, double now) =>
            Enumerable.Range(0, 100).TakeWhile(_ => turns.TrySpend(address, cost: 0.5, now)).Count();

        Assert.Equal(100, Begun(Greedy, now: 0));
        Assert.Equal(4, Begun(Modest, now: 0));
        // Greedy owes at most 2 from here. By time 16 a share of 0.25 has earned 4: 2 clear the
        // debt and 2 pay for four spends. Owing the whole excess of 48, it would still be refused.
        Assert.Equal(0, Begun(Greedy, now: 0));

        // Its debt is no larger than what it could have saved.
        Assert.Equal(4, Begun(Greedy, now: 16));
        Assert.Equal(100, Begun(Greedy, now: 100));
    }

    [Fact]
    public void However_many_never_stop_asking_whoever_has_cost_less_is_next_and_they_take_turns()
    {
        const double Cost = 0.001;
        var turns = new AddressTurns<IPAddress>(share: 0.1, most: 0.3);
        var crowd = Enumerable.Range(1, 50).Select(number => new IPAddress([198, 51, 100, (byte)number])).ToList();
        double now = 0;
        IPAddress ServeNext()
        {
            Assert.True(turns.TryTakeNext(now, out var address));
            now += Cost;
            turns.Charge(address, Cost, now);
            return address;
        }
        List<IPAddress> ServeCrowd(int rounds)
        {
            List<IPAddress> served = [];
            for (var turn = 0; turn < rounds * crowd.Count; turn++)
            {
                served.Add(ServeNext());
                // Whoever was served queues again at once, so the crowd keeps asking.
                turns.Wait(served[^1], served[^1], now);
            }
            return served;
        }

        Assert.True(turns.TrySpend(Modest, 10 * Cost, now));
        foreach (var address in crowd.Concat(crowd))
            turns.Wait(address, address, now);
        // These 5000 turns leave each of the 50 with about 0.1 spent against the 0.01 of Modest,
        // who therefore comes first although he asks last.
        ServeCrowd(rounds: 100);
        turns.Wait(Modest, Modest, now);
        now += Cost;

        Assert.Equal(Modest, ServeNext());
        Assert.All(ServeCrowd(rounds: 20).CountBy(address => address), turn => Assert.InRange(turn.Value, 19, 21));
    }

    /// <summary>
    /// The first row keeps three groups of an IPv6 address; the second unwraps an IPv4 address from
    /// its IPv6 form.
    /// </summary>
    [Theory]
    [InlineData("2001:db8:1:2:3:4:5:6", "2001:db8:1::")]
    [InlineData("::ffff:192.0.2.1", "192.0.2.1")]
    [InlineData("192.0.2.1", "192.0.2.1")]
    public void A_household_has_one_address_however_many_it_sends_from(string address, string home) =>
        Assert.Equal(IPAddress.Parse(home), HomeAddress.Of(IPAddress.Parse(address)));
}
