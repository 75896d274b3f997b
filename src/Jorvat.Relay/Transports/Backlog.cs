using Jorvat.Relay.Hub;

namespace Jorvat.Relay.Transports;

/// <summary>The connections that do not keep up with what they are sent, and a bound on what waits for them.</summary>
sealed class Backlog(HubSettings settings)
{
    readonly HashSet<UdpGuestLink> slow = [];

    public int Bytes { get; set; }

    /// <summary>Called with each message that has to wait.</summary>
    public void Watch(UdpGuestLink link)
    {
        slow.Add(link);
        if (link.WaitingBytes > settings.MaxBacklogBytes)
            link.Close(DisconnectCause.OverLimit);
        else if (Bytes > settings.MaxBacklogBytesInAll)
            FullestOfGreediestAddress().Close(DisconnectCause.OverLimit);
    }

    public void Continue() => slow.RemoveWhere(static link => link.Continue());

    UdpGuestLink FullestOfGreediestAddress() =>
        slow.GroupBy(link => link.Origin)
            .MaxBy(links => links.Sum(link => link.WaitingBytes))!
            .MaxBy(link => link.WaitingBytes)!;
}
