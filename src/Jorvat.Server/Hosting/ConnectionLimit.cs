using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Hub;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Server.Hosting;

/// <summary>
/// Keeps a few addresses from holding all connections, so that whoever shares one with a hoarder still gets in. A proxy on this
/// computer speaks for all players, and has to limit them itself.
/// </summary>
sealed class ConnectionLimit
{
    public const int PerAddress = 256;
    public const int InAll = 2048;

    readonly Lock gate = new();
    readonly Holdings<Usage> open = new(InAll, PerAddress, (usage, _) => usage.LastRequest);

    static double Now => Stopwatch.GetElapsedTime(0).TotalSeconds;

    /// <summary>Called with each request.</summary>
    public static void NoteUse(HttpContext context) => context.Features.Get<Usage>()?.LastRequest = Now;

    public async Task Watch(ConnectionContext connection, ConnectionDelegate serve)
    {
        var address = ((IPEndPoint)connection.RemoteEndPoint!).Address;
        if (Proxy.IsAt(address))
        {
            await serve(connection);
            return;
        }
        var usage = new Usage(connection) { LastRequest = Now };
        connection.Features.Set(usage);
        Add(HomeAddress.Of(address), usage);
        try
        {
            await serve(connection);
        }
        finally
        {
            lock (gate)
                open.Remove(usage);
        }
    }

    void Add(IPAddress home, Usage usage)
    {
        lock (gate)
        {
            open.Add(home, usage);
            if (open.DisplacedBy(usage, Now) is not { } leaving)
                return;
            open.Remove(leaving);
            leaving.Connection.Abort();
        }
    }

    sealed class Usage(ConnectionContext connection)
    {
        public ConnectionContext Connection => connection;
        public double LastRequest { get; set; }
    }
}
