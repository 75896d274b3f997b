using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Relay.Transports;

/// <summary>
/// The transport forgets an ended connection once it has been silent for a while. A changed client that goes on talking
/// keeps it in memory, and one computer could pile up any number of such connections.
/// </summary>
sealed class Lingerers(HubSettings settings, TimeProvider clock)
{
    readonly Queue<(UdpGuestLink Link, long EndedAt)> ended = [];
    readonly Holdings<UdpGuestLink> lingering = new(
        int.MaxValue,
        settings.MaxLingerersPerAddress,
        idleSince: (_, _) => null
    );

    /// <summary>Longer than an honest client's last words are under way.</summary>
    readonly TimeSpan patience = 1.5 * settings.SilenceLimit;

    public bool AreTooMany(IPAddress origin) => lingering.IsAllTaken(origin);

    public void Add(UdpGuestLink link) => ended.Enqueue((link, clock.GetTimestamp()));

    public void Update()
    {
        while (ended.TryPeek(out var oldest) && clock.GetElapsedTime(oldest.EndedAt) > patience)
            lingering.Add(oldest.Link.Origin, ended.Dequeue().Link);
        if (lingering.All.Count == 0)
            return;
        foreach (var gone in lingering.All.Where(static link => link.IsForgotten).ToList())
            lingering.Remove(gone);
    }
}
