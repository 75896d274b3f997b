using Jorvat.Relay.Hub;

namespace Jorvat.Relay.Transports;

/// <summary>
/// The transport repeats what a client does not acknowledge, dozens of times a second and for as long as it is heard of.
/// Connections that acknowledge nothing on purpose would take up the whole relay and its line.
/// </summary>
sealed class Repeats(TimeProvider clock, HubSettings settings)
{
    static readonly TimeSpan Period = TimeSpan.FromSeconds(0.25);

    readonly HashSet<UdpGuestLink> repeated = [];
    long periodBegan = clock.GetTimestamp();

    public void Add(UdpGuestLink link) => repeated.Add(link);

    /// <summary>Closes the connections for which most is repeated, until their address is within its bounds.</summary>
    public void Update()
    {
        if (clock.GetElapsedTime(periodBegan) < Period)
            return;
        periodBegan = clock.GetTimestamp();
        var most = settings.RepeatedBytesPerSecondForAddress * Period.TotalSeconds;
        if (repeated.Sum(static link => link.RepeatedBytes) > most)
            foreach (var links in repeated.GroupBy(static link => link.Origin))
                CloseBeyond(most, links);
        foreach (var link in repeated)
            link.RepeatedBytes = 0;
        repeated.Clear();
    }

    static void CloseBeyond(double most, IEnumerable<UdpGuestLink> links)
    {
        foreach (var link in links.OrderBy(static link => link.RepeatedBytes))
            if ((most -= link.RepeatedBytes) < 0)
                link.Close(DisconnectCause.OverLimit);
    }
}
