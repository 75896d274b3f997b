using System.Net;
using System.Net.Sockets;

namespace Jorvat.Relay.Hub;

/// <summary>The address that stands for one computer or household, however many it can send from.</summary>
public static class HomeAddress
{
    const int NetworkBytes = 8;

    /// <summary>With IPv6 a computer has a whole network to itself, and an IPv4 address has a second spelling.</summary>
    public static IPAddress Of(IPAddress address)
    {
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        return address.IsIPv4MappedToIPv6
            ? address.MapToIPv4()
            : new([.. address.GetAddressBytes()[..NetworkBytes], .. new byte[NetworkBytes]]);
    }
}
