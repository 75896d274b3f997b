using System.Net;
using Jorvat.Relay.Hub;
using Microsoft.AspNetCore.Connections;

namespace Jorvat.Server.Hosting;

/// <summary>
/// Keeps a few addresses from holding all connections. The oldest of the one that has most gives way to the newest, so that
/// whoever shares the address with a hoarder still gets in. A proxy on this computer speaks for all players, and has to limit them itself.
/// </summary>
sealed class ConnectionLimit
{
    public const int PerAddress = 256;
    public const int InAll = 2048;

    readonly Lock gate = new();
    readonly Dictionary<IPAddress, List<ConnectionContext>> open = [];
    int inAll;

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
            if (++inAll > InAll || held.Count > PerAddress)
                CloseOldest(open.Values.MaxBy(connections => connections.Count)!);
        }
    }

    void CloseOldest(List<ConnectionContext> held)
    {
        var oldest = held[0];
        held.RemoveAt(0);
        inAll--;
        oldest.Abort();
    }

    void Remove(IPAddress address, ConnectionContext connection)
    {
        lock (gate)
        {
            if (!open.TryGetValue(address, out var held))
                return;
            if (held.Remove(connection))
                inAll--;
            if (held.Count == 0)
                open.Remove(address);
        }
    }
}
