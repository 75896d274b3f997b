using System.Net;
using System.Net.Sockets;
using Jorvat.Server.Wire;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Jorvat.Server.Hosting;

/// <summary>Serves a backend over HTTP.</summary>
sealed class WebHost : IDisposable
{
    readonly WebApplication app;

    public WebHost(GameBackend backend, IPEndPoint endPoint)
    {
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, OwnedLifetime>();
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        builder
            .WebHost.UseKestrelCore()
            .ConfigureKestrel(web =>
            {
                web.AddServerHeader = false;
                web.Limits.MaxRequestBodySize = GameBackend.MaxBody;
                web.Listen(endPoint);
            });
        app = builder.Build();
        app.Run(context => Serve(backend, context));
        try
        {
            app.Start();
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            ((IDisposable)app).Dispose();
            throw new ServerStartException($"Cannot listen on {endPoint}: {error.GetBaseException().Message}.", error);
        }
        Address = new Uri(app.Urls.First());
    }

    public Uri Address { get; }

    public void Dispose()
    {
        // On a worker, because the caller's thread may have a synchronisation context that no longer runs.
        Task.Run(() => app.StopAsync()).Wait();
        ((IDisposable)app).Dispose();
    }

    static async Task Serve(GameBackend backend, HttpContext context)
    {
        var (request, response) = (context.Request, context.Response);
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = backend.MaxBodyOf(
            request.Path.Value ?? "/"
        );
        using var body = new MemoryStream();
        await request.Body.CopyToAsync(body, context.RequestAborted);
        var answer = backend.Answer(
            new(
                request.Method,
                request.Path.Value ?? "/",
                request.QueryString.Value ?? "",
                request.Headers[Signatures.Header],
                body.ToArray()
            )
            {
                Locales = request.Headers[AcceptLanguage.Header],
                Origin = $"{(request.Headers["X-Forwarded-Proto"] == "https" ? "https" : "http")}://{request.Host}",
            }
        );

        response.StatusCode = (int)answer.Status;
        response.ContentType = answer.ContentType;
        response.ContentLength = answer.Body.Length;
        response.Headers[Signatures.Header] = answer.Signature;
        await response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    /// <summary>Leaves Ctrl+C and other signals to the program that owns the server.</summary>
    sealed class OwnedLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
