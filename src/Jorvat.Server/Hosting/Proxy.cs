using System.Net;
using Jorvat.Relay.Hub;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Server.Hosting;

/// <summary>The reverse proxy that may stand before this server, on the same computer.</summary>
static class Proxy
{
    const string ClientHeader = "X-Forwarded-For";

    static readonly IPAddress[] Addresses =
    [
        IPAddress.Loopback,
        IPAddress.Loopback.MapToIPv6(),
        IPAddress.IPv6Loopback,
    ];

    public static bool IsAt(IPAddress address) => Addresses.Contains(address);

    /// <summary>Where the player's requests come from. Only the proxy is believed when it names another than its own.</summary>
    public static IPAddress ClientOf(HttpContext context)
    {
        var caller = context.Connection.RemoteIpAddress!;
        // A client can send the header too; what the proxy adds stands last.
        var isNamed = IPAddress.TryParse(
            context.Request.Headers[ClientHeader].ToString().Split(',')[^1],
            out var client
        );
        return HomeAddress.Of(isNamed && IsAt(caller) ? client! : caller);
    }
}
