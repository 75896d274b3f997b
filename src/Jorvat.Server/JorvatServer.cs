using System.Net;
using System.Net.Sockets;
using Jorvat.Server.Hosting;
using Jorvat.Server.Relay;

namespace Jorvat.Server;

/// <summary>The whole server, backend and relay, listening until it is disposed.</summary>
public sealed class JorvatServer : IDisposable
{
    RelayHost? relay;
    WebHost? web;

    JorvatServer(GameBackend backend) => Backend = backend;

    public GameBackend Backend { get; }

    public Uri Address => web!.Address;

    public int RelayPort => Backend.RelayPort;

    /// <exception cref="ServerStartException">A port is taken, the database is unusable or the tuning is wrong.</exception>
    public static JorvatServer Start(ServerSettings settings) => Start(settings, withWeb: true);

    internal static JorvatServer Start(ServerSettings settings, bool withWeb)
    {
        var server = new JorvatServer(new GameBackend(settings));
        try
        {
            server.StartRelay(settings);
            if (withWeb)
                server.web = new WebHost(server.Backend, new IPEndPoint(settings.Listen, settings.Port));
            return server;
        }
        catch
        {
            server.Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        web?.Dispose();
        relay?.Dispose();
        Backend.Dispose();
        web = null;
        relay = null;
    }

    internal void ServeWebOn(Socket listener) => web = new(Backend, (IPEndPoint)listener.LocalEndPoint!, listener);

    void StartRelay(ServerSettings settings)
    {
        var endPoint = new IPEndPoint(settings.Listen, settings.RelayPort);
        try
        {
            // The relay's socket library prints a stack trace when it cannot bind, so the port is tried first.
            // This kind of socket takes IPv4 and IPv6 alike.
            using (var trial = new Socket(SocketType.Dgram, ProtocolType.Udp))
                trial.Bind(endPoint);
            relay = new RelayHost(endPoint, Backend.RelayRules, settings.Clock, settings.Log);
            Backend.RelayPort = relay.Port;
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            throw new ServerStartException($"Cannot listen on UDP {endPoint}: {error.Message}.", error);
        }
    }
}
