using System.Net;
using System.Net.Sockets;

namespace Jorvat.Relay.Hub;

/// <summary>
/// The address that stands for one computer, however many it can send from. With IPv6 that is a network of 64 bits, of which
/// a household has hundreds or thousands. So the wider networks around it have their shares, too.
/// </summary>
public static class HomeAddress
{
    /// <summary>How many times as much a network may have as any one inside it.</summary>
    public const int Widening = 2;

    const int NetworkBytes = 8;

    /// <summary>The last byte of a wider network tells its length, as in 2001:db8:1::48.</summary>
    const byte Mark56 = 0x56;
    const byte Mark48 = 0x48;

    /// <summary>An IPv4 address has a second spelling, as one of IPv6.</summary>
    public static IPAddress Of(IPAddress address)
    {
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        return address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : Network(address.GetAddressBytes(), NetworkBytes, 0);
    }

    /// <summary>The next wider network that may be one household's, if there is any.</summary>
    public static IPAddress? Around(IPAddress home)
    {
        if (home.AddressFamily != AddressFamily.InterNetworkV6)
            return null;
        var bytes = home.GetAddressBytes();
        return bytes[^1] switch
        {
            0 => Network(bytes, NetworkBytes - 1, Mark56),
            Mark56 => Network(bytes, NetworkBytes - 2, Mark48),
            _ => null,
        };
    }

    /// <summary>Each address, and each network around one, with all that comes from there.</summary>
    public static IEnumerable<IGrouping<(IPAddress Network, int Shares), T>> Group<T>(
        IEnumerable<T> items,
        Func<T, IPAddress> homeOf
    ) =>
        items
            .SelectMany(item => Steps(homeOf(item)), (item, step) => (item, step))
            .GroupBy(pair => pair.step, pair => pair.item);

    static IEnumerable<(IPAddress Network, int Shares)> Steps(IPAddress home)
    {
        var shares = 1;
        for (var network = home; network is not null; network = Around(network))
        {
            yield return (network, shares);
            shares *= Widening;
        }
    }

    static IPAddress Network(byte[] address, int bytes, byte mark)
    {
        address.AsSpan(bytes).Clear();
        address[^1] = mark;
        return new(address);
    }
}
