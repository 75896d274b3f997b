using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Relay.Transports;

/// <summary>
/// A relay and its connections without sockets or threads: the offline room, and the network of tests.
/// It moves whenever one of its clients polls, so one clock and one seed give one run.
/// </summary>
public sealed class MemoryNetwork(TimeProvider clock, HubSettings settings, int seed = 0)
{
    readonly List<MemoryLink> links = [];
    readonly Random random = new(seed);
    readonly long started = clock.GetTimestamp();

    /// <summary>The time a message takes, one way.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The share of packets lost, below 1. A lost reliable one is sent again and holds up those behind it.</summary>
    public double Loss { get; set; }

    public int RoomCount => Hub.RoomCount;

    internal RelayHub Hub { get; } = new(clock, settings);
    internal TimeSpan Now => clock.GetElapsedTime(started);
    internal TimeSpan SilenceLimit => settings.SilenceLimit;

    public MemoryLink Connect() => ConnectFrom(IPAddress.Loopback);

    public MemoryLink ConnectFrom(IPAddress address)
    {
        var link = new MemoryLink(this, address);
        links.Add(link);
        return link;
    }

    /// <summary>Lets the relay handle whatever has reached it by now.</summary>
    public void Update()
    {
        foreach (var link in links)
            link.ServeRelayEnd();
        links.RemoveAll(static link => link.IsDroppedByRelay);
        Hub.Update();
    }

    /// <summary>When a message sent now arrives, or null if it never does.</summary>
    internal TimeSpan? ArrivalOf(SendMode mode)
    {
        var arrival = Now + Delay;
        for (; Loss > 0 && random.NextDouble() < Loss; arrival += 2 * Delay)
            if (mode == SendMode.Unreliable)
                return null;
        return arrival;
    }
}
