using System.Net;

namespace Jorvat.Relay.Transports;

/// <summary>
/// The ended connections that the transport still keeps: for some seconds, or as long as a changed client goes on
/// talking. They count, or one computer could pile them up without end.
/// </summary>
sealed class Departures(int mostOfAddress)
{
    readonly List<UdpGuestLink> links = [];
    readonly Dictionary<IPAddress, int> byOrigin = [];

    public bool AreTooMany(IPAddress origin) => byOrigin.GetValueOrDefault(origin) >= mostOfAddress;

    public void Add(UdpGuestLink link)
    {
        links.Add(link);
        byOrigin[link.Origin] = byOrigin.GetValueOrDefault(link.Origin) + 1;
    }

    public void Forget() => links.RemoveAll(link => link.IsForgotten && Uncount(link.Origin));

    bool Uncount(IPAddress origin) => --byOrigin[origin] > 0 || byOrigin.Remove(origin);
}
