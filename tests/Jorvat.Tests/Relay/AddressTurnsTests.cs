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
        int Begun(IPAddress address, double now)
        {
            int begun = 0;
            for (; begun < 100 && turns.TryBegin(address, now); begun++)
                turns.End(address, cost: 0.5, now);
            return begun;
        }

        Assert.Equal(100, Begun(Greedy, now: 0));
        Assert.Equal(4, Begun(Modest, now: 0));
        Assert.Equal(0, Begun(Greedy, now: 0));

        // Its debt is no larger than what it could have saved.
        Assert.Equal(4, Begun(Greedy, now: 16));
        Assert.Equal(100, Begun(Greedy, now: 100));
    }

    [Theory]
    [InlineData("2001:db8:1:2:3:4:5:6", "2001:db8:1:2::")]
    [InlineData("::ffff:192.0.2.1", "192.0.2.1")]
    [InlineData("192.0.2.1", "192.0.2.1")]
    public void A_computer_has_one_address_however_it_is_spelled(string address, string home) =>
        Assert.Equal(IPAddress.Parse(home), HomeAddress.Of(IPAddress.Parse(address)));
}
