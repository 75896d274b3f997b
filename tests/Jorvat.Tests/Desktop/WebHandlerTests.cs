/*
 * Runs WebHandler against small local web servers, to check which redirects it follows and which
 * certificates it accepts. Each test starts its own Kestrel site on the loopback address and calls
 * it through a real HttpClient, so redirects and TLS take their normal path.
 */
using System.Net;
using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Jorvat.Desktop;
using Jorvat.Game.SocialNetworks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Tests.Desktop;

public sealed class WebHandlerTests
{
    [Fact]
    public async Task A_download_follows_a_redirect_and_a_call_does_not()
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        // Port 0 lets the system pick a free port. The real address can be read from site.Urls
        // only after StartAsync.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(web => web.Listen(IPAddress.Loopback, 0));
        await using var site = builder.Build();
        site.Run(context =>
        {
            // Only the root redirects, with a 307 that keeps the method; any other path answers
            // 200. A status of 200 therefore means that the redirect was followed.
            if (context.Request.Path == "/")
                context.Response.Redirect("/elsewhere", permanent: false, preserveMethod: true);
            return Task.CompletedTask;
        });
        await site.StartAsync();

        using var http = new HttpClient(new WebHandler()) { BaseAddress = new(site.Urls.First()) };
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync("/")).StatusCode);
        // The POST must return the 307 itself, because following it would send the body, here a
        // token, on to the new place.
        Assert.Equal(
            HttpStatusCode.TemporaryRedirect,
            (await http.PostAsync("/", new StringContent("token=1"))).StatusCode
        );
    }

    [Fact]
    public async Task A_certificate_of_no_known_root_passes_only_a_handler_that_knows_it()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The certificate signs itself, so no root vouches for it, and it is valid from 1970 to
        // 2170, so the test does not age.
        using var made = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256).CreateSelfSigned(
            DateTimeOffset.UnixEpoch,
            DateTimeOffset.UnixEpoch.AddYears(200)
        );
        // Windows serves only with a key that was imported.
        using var certificate = X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pfx), null);
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder
            .WebHost.UseKestrelCore()
            .UseKestrelHttpsConfiguration()
            .ConfigureKestrel(web => web.Listen(IPAddress.Loopback, 0, port => port.UseHttps(certificate)));
        await using var site = builder.Build();
        await site.StartAsync();

        await Assert.ThrowsAsync<HttpRequestException>(() => Call(null));
        await Assert.ThrowsAsync<HttpRequestException>(() => Call(new Fix_LetsEncrypt_CertificateHandler()));
        // The site has no pages, so a 404 proves that the TLS handshake succeeded and the request
        // arrived.
        Assert.Equal(HttpStatusCode.NotFound, await Call(new Pinned(certificate.RawData)));

        async Task<HttpStatusCode> Call(CertificateHandler? handler)
        {
            using var http = new HttpClient(new WebHandler());
            using HttpRequestMessage request = new(HttpMethod.Post, site.Urls.First())
            {
                Content = new StringContent(""),
            };
            // The handler belongs to one request, not to the client; with null, the request goes
            // out without one.
            handler?.AttachTo(request);
            return (await http.SendAsync(request)).StatusCode;
        }
    }

    sealed class Pinned(byte[] known) : CertificateHandler
    {
        /// <summary>
        /// The decision rests on the exact bytes of the certificate, whatever faults the platform
        /// has found in it.
        /// </summary>
        protected override bool ValidateCertificate(byte[] certificateData, SslPolicyErrors faults) =>
            certificateData.SequenceEqual(known);
    }
}
