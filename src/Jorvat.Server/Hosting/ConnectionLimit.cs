using System.Net;
using Jorvat.Relay.Hub;
using Microsoft.AspNetCore.Connections;

namespace Jorvat.Server.Hosting;

/// <summary>
/// Keeps one address from holding all connections. Its oldest gives way to its newest, so that whoever shares the
/// address with a hoarder still gets in. A proxy on this computer speaks for all players, and has to limit them itself.
/// </summary>
sealed class ConnectionLimit
{
    public const int PerAddress = 256;
    public const int InAll = 2048;

    readonly Lock gate = new();
    readonly Dictionary<IPAddress, List<ConnectionContext>> open = [];

    public async Task Watch(ConnectionContext connection, ConnectionDelegate serve)
    {
        var address = ((IPEndPoint)connection.RemoteEndPoint!).Address;
        if (Proxy.IsAt(address))
        {
            await serve(connection);
            return;
        }
        address = HomeAddress.Of(address);
        Add(address, connection);
        try
        {
            await serve(connection);
        }
        finally
        {
            Remove(address, connection);
        }
    }

    void Add(IPAddress address, ConnectionContext connection)
    {
        lock (gate)
        {
            if (!open.TryGetValue(address, out var held))
                open[address] = held = [];
            held.Add(connection);
            if (held.Count <= PerAddress)
                return;
            var oldest = held[0];
            held.RemoveAt(0);
            oldest.Abort();
        }
    }

    void Remove(IPAddress address, ConnectionContext connection)
    {
        lock (gate)
            if (open.TryGetValue(address, out var held) && held.Remove(connection) && held.Count == 0)
                open.Remove(address);
    }
}
