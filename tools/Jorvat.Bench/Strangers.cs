using System.Net;

namespace Jorvat.Bench;

/// <summary>Lets players on this computer reach a server as if each came from an address of his own, as through a proxy.</summary>
sealed class Strangers(Uri server) : IDisposable
{
    readonly SocketsHttpHandler connections = new();
    int players;

    public HttpClient Next()
    {
        var address = new IPAddress([10, 0, (byte)(players >> 8), (byte)players]);
        players++;
        return new(connections, disposeHandler: false)
        {
            BaseAddress = server,
            DefaultRequestHeaders = { { "X-Forwarded-For", $"{address}" } },
        };
    }

    public void Dispose() => connections.Dispose();
}
