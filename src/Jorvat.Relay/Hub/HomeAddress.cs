using System.Net;
using System.Net.Sockets;

namespace Jorvat.Relay.Hub;

/// <summary>
/// The address that stands for one household, however many it can send from. With IPv6 that is a network of 48 bits, the
/// largest that a provider gives to one.
/// </summary>
public static class HomeAddress
{
    const int NetworkBytes = 6;

    /// <summary>An IPv4 address has a second spelling, as one of IPv6.</summary>
    public static IPAddress Of(IPAddress address)
    {
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        var bytes = address.GetAddressBytes();
        bytes.AsSpan(NetworkBytes).Clear();
        return new(bytes);
    }
}
