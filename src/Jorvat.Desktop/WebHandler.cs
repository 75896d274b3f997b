/*
 * Splits requests by whether they have a body: those without go to a separate handler that follows
 * redirects by default, the others to the inner handler, which hands a redirect back as the
 * response.
 */
using Jorvat.Engine.Web;

namespace Jorvat.Desktop;

/// <summary>Follows redirects to pictures, but takes no signed call, with its token or password, to another address.</summary>
public sealed class WebHandler()
    : DelegatingHandler(
        new HttpClientHandler
        {
            AllowAutoRedirect = false,
            ServerCertificateCustomValidationCallback = CertificateHandler.Judge,
        }
    )
{
    readonly HttpMessageInvoker downloads = new(new SocketsHttpHandler());

    protected override Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellationToken
    ) =>
        request.Content is null
            ? downloads.SendAsync(request, cancellationToken)
            : base.SendAsync(request, cancellationToken);

    // The base class disposes only its inner handler, so the second one is released here.
    protected override void Dispose(bool disposing)
    {
        if (disposing)
            downloads.Dispose();
        base.Dispose(disposing);
    }
}
