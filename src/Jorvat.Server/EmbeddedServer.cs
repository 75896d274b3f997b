using System.Net;
using System.Net.Sockets;

namespace Jorvat.Server;

/// <summary>
/// The server inside a game. It starts on a thread of its own while the window opens. The game's calls need no web
/// server, which takes much time and memory, so that starts only when a browser first connects.
/// </summary>
public sealed class EmbeddedServer : IDisposable
{
    readonly Socket listener = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly CancellationTokenSource closing = new();
    readonly Task<JorvatServer> starting;
    readonly Task waitingForBrowser;

    public EmbeddedServer(ServerSettings settings)
    {
        listener.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        listener.Listen();
        Address = new($"http://{listener.LocalEndPoint}");
        starting = Task.Factory.StartNew(
            () => JorvatServer.Start(settings, withWeb: false),
            TaskCreationOptions.LongRunning
        );
        waitingForBrowser = Task.Factory.StartNew(ServeWebOnDemand, TaskCreationOptions.LongRunning);
    }

    public Uri Address { get; }

    /// <summary>Waits for the start to end.</summary>
    /// <exception cref="ServerStartException">The database is unusable or the tuning is wrong.</exception>
    public JorvatServer Started => starting.GetAwaiter().GetResult();

    public void Dispose()
    {
        closing.Cancel();
        Task.WhenAll((Task)starting, waitingForBrowser)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing)
            .GetAwaiter()
            .GetResult();
        if (starting.IsCompletedSuccessfully)
            Started.Dispose();
        listener.Dispose();
        closing.Dispose();
    }

    void ServeWebOnDemand()
    {
        // Polling leaves the connection waiting, for the web server to accept.
        while (!listener.Poll(TimeSpan.FromMilliseconds(100), SelectMode.SelectRead))
            if (closing.IsCancellationRequested)
                return;
        Started.ServeWebOn(listener);
    }
}
