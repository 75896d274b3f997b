/*
 * Runs a Kestrel server that listens from the constructor until Dispose. Each request enters at
 * Serve, which finds the client's address and, for pictures, first waits for two places. Answer
 * then receives the whole body, and AnswerInTurn takes the backend's work piece by piece through
 * the lanes until an answer comes out, which Serve writes. A request that finds its lane's queue
 * full is turned away after a pause. The limiters are shared by all requests and outlive the
 * server's last one.
 */
using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;
using Jorvat.Server.Practice;
using Jorvat.Server.Wire;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Jorvat.Server.Hosting;

/// <summary>Serves a backend over HTTP.</summary>
sealed class WebHost : IDisposable
{
    public const int PicturesPerAddress = 4;

    /// <summary>
    /// Half the processors, rounded down: 8 give 4, while 1 gives 0 and is raised to 1, as hashing
    /// needs at least one place.
    /// </summary>
    public static readonly int HashesAtOnce = Math.Max(1, Environment.ProcessorCount / 2);

    /// <summary>
    /// For one address and one kind of work. Places.Do gives null to any request beyond it, which
    /// leads to TurnAway.
    /// </summary>
    const int WaitingCalls = 256;

    /// <summary>Bytes that are read from a connection ahead of their use.</summary>
    const int ReadAhead = 32 * 1024;

    /// <summary>For a request's headers, and again for its body.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    /// <summary>For its whole way in or out, as others wait for its place.</summary>
    static readonly TimeSpan PatienceWithPicture = 3 * Patience;

    static readonly TimeSpan PauseBeforeRefusal = TimeSpan.FromSeconds(1);

    readonly WebApplication app;
    readonly GameBackend backend;

    /// <summary>One at a time, like the database: two would mostly wait for each other.</summary>
    readonly Places calls = new(inAll: 1, WaitingCalls);

    readonly Places hashes = new(HashesAtOnce, WaitingCalls);

    /// <summary>A picture on its way in or out holds megabytes.</summary>
    readonly PartitionedRateLimiter<IPAddress> picturesOfAddress = Places.ForEach(PicturesPerAddress, int.MaxValue);

    /// <summary>
    /// Twice one address's share, so an address that fills its own 4 places leaves 4 of these 8 to
    /// others. The queue is as good as endless: whoever finds no place waits until one is free or
    /// the request is aborted.
    /// </summary>
    readonly ConcurrencyLimiter pictures = new(
        new() { PermitLimit = 2 * PicturesPerAddress, QueueLimit = int.MaxValue }
    );

    /// <param name="bound">A socket that listens there already.</param>
    public WebHost(GameBackend backend, IPEndPoint endPoint, Socket? bound = null)
    {
        this.backend = backend;
        var connections = new ConnectionLimit();
        var builder = WebApplication.CreateEmptyBuilder(new() { ContentRootPath = AppContext.BaseDirectory });
        builder.Services.AddSingleton<IHostLifetime, OwnedLifetime>();
        // The longest that StopAsync, and so Dispose, waits for requests under way.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));
        builder
            .WebHost.UseKestrelCore()
            .UseSockets(sockets =>
            {
                sockets.MaxReadBufferSize = ReadAhead;
                // Kestrel would otherwise bind a socket of its own, which fails on a port that the
                // given one already holds.
                if (bound is not null)
                    sockets.CreateBoundListenSocket = _ => bound;
            })
            .ConfigureKestrel(web =>
            {
                web.AddServerHeader = false;
                // The limit to begin with. Answer replaces it with that of the request's path
                // before the body is read.
                web.Limits.MaxRequestBodySize = GameBackend.MaxBody;
                // Leaves room for a proxy's, which are not counted, and for those that are just being closed.
                web.Limits.MaxConcurrentConnections = 2 * ConnectionLimit.InAll;
                web.Limits.RequestHeadersTimeout = Patience;
                web.Listen(
                    endPoint,
                    listener => listener.Use(serve => connection => connections.Watch(connection, serve))
                );
            });
        app = builder.Build();
        app.Run(Serve);
        try
        {
            // Binds the port, so a taken one shows here. The caller gets no WebHost to dispose
            // when the constructor throws, hence the app is disposed in the handler.
            app.Start();
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            ((IDisposable)app).Dispose();
            throw new ServerStartException($"Cannot listen on {endPoint}: {error.GetBaseException().Message}.", error);
        }
        // Known only after the start: with port 0 the system chooses one, and this holds the
        // chosen port.
        Address = new Uri(app.Urls.First());
    }

    public Uri Address { get; }

    public void Dispose()
    {
        // On a worker, because the caller's thread may have a synchronisation context that no longer runs.
        Task.Run(() => app.StopAsync()).Wait();
        ((IDisposable)app).Dispose();
        // Comes after the stop, because requests under way still take and give back places.
        calls.Dispose();
        hashes.Dispose();
        pictures.Dispose();
        picturesOfAddress.Dispose();
    }

    /// <summary>None, and the connection is cut, when the body does not arrive in time.</summary>
    static async Task<ReadOnlySequence<byte>?> Receive(HttpContext context)
    {
        var body = context.Request.BodyReader;
        using var deadline = new CancellationTokenSource(Patience);
        try
        {
            while (true)
            {
                var read = await body.ReadAsync(deadline.Token);
                // The last read is not advanced here, so its buffer stays valid. ReceivedBody does
                // that later, in Take or in Dispose.
                if (read.IsCompleted)
                    return read.Buffer;
                // Consumes nothing but marks everything as seen. So the next read waits for more
                // bytes instead of returning the same ones at once, and the last one holds the
                // whole body.
                body.AdvanceTo(read.Buffer.Start, examined: read.Buffer.End);
            }
        }
        catch (OperationCanceledException)
        {
            context.Abort();
            return null;
        }
    }

    /// <summary>
    /// Hands over body.Take itself and not its result, so that an array is rented only when the
    /// backend asks for the bytes. The request is of use only until Answer disposes the body.
    /// </summary>
    static WireRequest Read(HttpRequest request, IPAddress address, ReceivedBody body) =>
        new(
            request.Method,
            request.Path.Value ?? "/",
            request.QueryString.Value ?? "",
            request.Headers[Signatures.Header],
            body.Take
        )
        {
            Address = address,
            Locales = request.Headers[AcceptLanguage.Header],
            Cookies = request.Headers.Cookie,
            Leader = request.Headers[WireRequest.LeaderHeader],
            Origin = $"{(request.Headers["X-Forwarded-Proto"] == "https" ? "https" : "http")}://{request.Host}",
        };

    /// <summary>None when the caller is gone, or too slow.</summary>
    async Task<WireAnswer?> Answer(HttpContext context, IPAddress address)
    {
        var request = context.Request;
        // Has to come before the first read, after which Kestrel no longer lets the limit be
        // changed.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = backend.MaxBodyOf(
            request.Path.Value ?? "/"
        );
        if (await Receive(context) is not { } received)
            return null;
        // Returns the rented array when this method ends, so nothing may hold on to the array
        // after that, the answer included.
        using var body = new ReceivedBody(request.BodyReader, received);
        return await AnswerInTurn(Read(request, address, body), context.RequestAborted)
            ?? await TurnAway(context.RequestAborted);
    }

    /// <summary>
    /// A piece of work may result in another piece, perhaps of another lane, so this goes on until
    /// the outcome is something else. The place is given back between two pieces. Work of a lane
    /// without places runs here at once. A null from Places.Do ends the loop too, and tells Answer
    /// that the request was refused.
    /// </summary>
    async Task<WireAnswer?> AnswerInTurn(WireRequest request, CancellationToken aborted)
    {
        Outcome? outcome = backend.Begin(request);
        while (outcome is PieceOfWork work)
            outcome = PlacesFor(work.Lane) is { } places
                ? await places.Do(request.Address, () => backend.Do(work, request), aborted)
                : backend.Do(work, request);
        return (WireAnswer?)outcome;
    }

    Places? PlacesFor(Lane lane) =>
        lane switch
        {
            Lane.Calls => calls,
            Lane.Hashing => hashes,
            _ => null,
        };

    /// <summary>At once, it would only be asked again at once.</summary>
    static async Task<WireAnswer> TurnAway(CancellationToken aborted)
    {
        await Task.Delay(PauseBeforeRefusal, aborted);
        return WireAnswer.Rejected(HttpStatusCode.ServiceUnavailable, ErrorCode.ServerError);
    }

    async Task Serve(HttpContext context)
    {
        ConnectionLimit.NoteUse(context);
        var address = Proxy.ClientOf(context);
        if (!PictureUploads.CarriesPicture(context.Request.Path.Value ?? "/"))
        {
            await Serve(context, address);
            return;
        }
        // The address's own place comes first. In the other order, requests that wait behind their
        // own address would hold places that other addresses could use.
        using var ofAddress = await Places.WaitFor(picturesOfAddress.AcquireAsync(address), context.RequestAborted);
        using var ofAll = await Places.WaitFor(pictures.AcquireAsync(), context.RequestAborted);
        // Starts only when both places are held, so waiting for them does not count. Its 30
        // seconds cover receiving, answering and sending, and within them the body still has just
        // the 10 seconds of Receive.
        using var deadline = new Timer(_ => context.Abort(), null, PatienceWithPicture, Timeout.InfiniteTimeSpan);
        await Serve(context, address);
    }

    async Task Serve(HttpContext context, IPAddress address)
    {
        // With no answer the caller is gone or cut off, and there is nobody to write to.
        if (await Answer(context, address) is not { } answer)
            return;

        // The address of a page may hold a ticket.
        var response = context.Response;
        response.Headers.CacheControl = "no-store";
        response.Headers["Referrer-Policy"] = "no-referrer";
        response.Headers.XContentTypeOptions = "nosniff";
        response.Headers.ContentSecurityPolicy = answer.ContentPolicy;
        response.StatusCode = (int)answer.Status;
        response.ContentType = answer.ContentType;
        response.ContentLength = answer.Body.Length;
        // Setting a header to null leaves it out, so these three need no checks.
        response.Headers[Signatures.Header] = answer.Signature;
        response.Headers.Location = answer.Location;
        response.Headers.SetCookie = answer.Cookie;
        await response.Body.WriteAsync(answer.Body, context.RequestAborted);
    }

    /// <summary>Leaves Ctrl+C and other signals to the program that owns the server.</summary>
    sealed class OwnedLifetime : IHostLifetime
    {
        /// <summary>
        /// Done at once, so app.Start goes straight on to listening.
        /// </summary>
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
