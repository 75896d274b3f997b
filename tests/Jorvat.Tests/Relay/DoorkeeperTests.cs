/*
 * Feeds datagrams to one Doorkeeper while its clock stands still, so four addresses compete within
 * a single instant. The calls of Taken share the keeper, so their order decides the expected
 * numbers.
 */
using System.Net;
using Jorvat.Relay.Transports;

namespace Jorvat.Tests.Relay;

public class DoorkeeperTests
{
    static readonly byte[] Ping = [4, 1, 0];
    static readonly byte[] RequestToConnect = [6, .. new byte[35]];

    /// <summary>Each ping stands behind its length.</summary>
    static readonly byte[] HundredPings =
    [
        13,
        .. Enumerable.Repeat<byte[]>([3, 0, .. Ping], 100).SelectMany(ping => ping),
    ];

    [Fact]
    public void An_address_that_floods_the_transport_loses_its_own_datagrams_and_nobody_elses()
    {
        var keeper = new Doorkeeper(new ManualClock(), RelayRig.Strict with { DatagramsPerSecondForAddress = 4000 });
        int Taken(string address, byte[] datagram)
        {
            var taken = 0;
            for (var sent = 0; sent < 2000; sent++)
            {
                // The port changes with each datagram, so the limit has to go by address. A
                // refused datagram is known by its changed length.
                var (sender, length) = (new IPEndPoint(IPAddress.Parse(address), 1000 + sent), datagram.Length);
                keeper.ProcessInboundPacket(ref sender, ref datagram, ref length);
                taken += length == datagram.Length ? 1 : 0;
            }
            return taken;
        }

        Assert.Equal(2000, Taken("192.0.2.1", Ping));
        // In company an address gets 1000, a quarter of 4000. A hundred pings in one datagram cost
        // 100, and so does a request to connect: 1000 / 100 = 10.
        Assert.Equal(1000, Taken("192.0.2.2", Ping));
        Assert.Equal(10, Taken("192.0.2.3", HundredPings));
        Assert.Equal(10, Taken("192.0.2.4", RequestToConnect));
        Assert.Equal(0, Taken("192.0.2.1", Ping));
    }
}
