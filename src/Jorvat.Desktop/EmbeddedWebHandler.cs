using Jorvat.Server;

namespace Jorvat.Desktop;

/// <summary>Hands calls for the embedded server straight to its backend, on a worker; all others go over the network.</summary>
sealed class EmbeddedWebHandler(EmbeddedServer server) : HttpMessageHandler
{
    readonly Lazy<HttpMessageInvoker> backend = new(() => new(server.Started.Backend.CreateHandler()));
    readonly Lazy<HttpMessageInvoker> network = new(() => new(new WebHandler()));

    protected override Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    ) =>
        request.RequestUri?.Authority == server.Address.Authority
            ? Task.Run(() => backend.Value.SendAsync(request, cancellationToken), cancellationToken)
            : network.Value.SendAsync(request, cancellationToken);

    protected override void Dispose(bool disposing)
    {
        if (disposing && network.IsValueCreated)
            network.Value.Dispose();
        base.Dispose(disposing);
    }
}
