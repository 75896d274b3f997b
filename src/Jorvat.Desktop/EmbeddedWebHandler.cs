using Jorvat.Server;

namespace Jorvat.Desktop;

/// <summary>Hands calls for the embedded server straight to its backend, on a worker; all others go over the network.</summary>
sealed class EmbeddedWebHandler(EmbeddedServer server) : HttpMessageHandler
{
    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(2);

    readonly Lazy<HttpMessageInvoker> backend = new(() => new(server.Started.Backend.CreateHandler()));
    readonly Lazy<HttpMessageInvoker> network = new(() => new(new WebHandler()));
    int callsUnderWay;

    protected override Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    ) =>
        request.RequestUri?.Authority == server.Address.Authority
            ? SendToBackend(request, cancellationToken)
            : network.Value.SendAsync(request, cancellationToken);

    /// <summary>Lets the calls of the last frames reach the database, which closes next.</summary>
    protected override void Dispose(bool disposing)
    {
        if (disposing)
            SpinWait.SpinUntil(() => Volatile.Read(ref callsUnderWay) == 0, PatienceAtEnd);
        if (disposing && network.IsValueCreated)
            network.Value.Dispose();
        base.Dispose(disposing);
    }

    async Task<HttpResponseMessage> SendToBackend(HttpRequestMessage request, CancellationToken cancellation)
    {
        Interlocked.Increment(ref callsUnderWay);
        try
        {
            return await Task.Run(() => backend.Value.SendAsync(request, cancellation), cancellation)
                .ConfigureAwait(false);
        }
        finally
        {
            Interlocked.Decrement(ref callsUnderWay);
        }
    }
}
