using System.Diagnostics;
using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Chat;
using Jorvat.Server.Hosting;
using Jorvat.Tests.Relay;

namespace Jorvat.Tests.Server;

public sealed class ServerProcessTests
{
    [Fact]
    public async Task Over_a_socket_only_a_signed_request_of_sane_size_gets_through()
    {
        using var server = JorvatServer.Start(new() { SigningKey = "secret" });
        using var http = new HttpClient { BaseAddress = server.Address };
        var client = new WireClient(http, "secret");
        var huge = new string('x', GameBackend.MaxBody + 1);

        Assert.Equal(HttpStatusCode.Forbidden, client.Post("/options/load", "device=", null).StatusCode);
        Assert.Equal(
            HttpStatusCode.Forbidden,
            client.Post("/options/load", "device=", new WireClient(http).Sign("device=")).StatusCode
        );
        Assert.Equal(
            HttpStatusCode.RequestEntityTooLarge,
            client.Post("/options/load", huge, client.Sign(huge)).StatusCode
        );
        Assert.Equal(HttpStatusCode.NotFound, client.Post("/nowhere", "", client.Sign("")).StatusCode);

        client.LoadOptions();
        Assert.Equal(1, client.Id);
        Assert.Equal(server.RelayPort, (int)(await http.GetFromJsonAsync<JsonNode>("/options/relay"))!["relayPort"]!);
    }

    [Fact]
    public async Task A_page_tells_the_browser_to_keep_it_private()
    {
        using var server = JorvatServer.Start(new());
        using var http = new HttpClient(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false });
        http.BaseAddress = server.Address;
        var player = new WireClient(http);
        player.LoadOptions();
        http.DefaultRequestHeaders.Add("X-Forwarded-Proto", "https");

        var visit = (await http.GetAsync(Browser.TicketTo("/public/profile/", player))).Headers;
        var terms = visit.GetValues("Set-Cookie").Single().Split("; ");
        Assert.Superset(new HashSet<string> { "HttpOnly", "SameSite=Lax", "Secure" }, terms.ToHashSet());
        var page = (await http.GetAsync($"{visit.Location}")).Headers;
        Assert.True(page.CacheControl?.NoStore);
        Assert.Equal(
            "no-referrer nosniff",
            string.Join(' ', page.GetValues("Referrer-Policy").Concat(page.GetValues("X-Content-Type-Options")))
        );
        Assert.Contains("frame-ancestors 'none'", page.GetValues("Content-Security-Policy").Single());
    }

    [Fact]
    public async Task Idle_connections_give_way_unless_a_proxy_holds_them_and_a_stalled_body_is_cut_off()
    {
        using var server = JorvatServer.Start(new());
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(100));
        List<TcpClient> hoard = [];
        async Task<Task> Send(string address, string request)
        {
            hoard.Add(new(new IPEndPoint(IPAddress.Parse(address), 0)));
            await hoard[^1].ConnectAsync(IPAddress.Loopback, server.Address.Port);
            var stream = hoard[^1].GetStream();
            await stream.WriteAsync(System.Text.Encoding.ASCII.GetBytes(request));
            return EndOf(stream);
        }
        async Task EndOf(Stream stream) =>
            Assert.True(
                await Record.ExceptionAsync(() => stream.CopyToAsync(Stream.Null, patience.Token))
                    is null
                        or IOException
            );

        // Enough bytes to satisfy the web server's own least rate for many minutes.
        await await Send(
            "127.0.0.2",
            $"POST /player/save HTTP/1.1\r\nHost: a\r\nContent-Length: 200000\r\n\r\n{new string('x', 100_000)}"
        );

        async Task<List<Task>> Hoard(string address)
        {
            List<Task> ends = [];
            while (ends.Count <= ConnectionLimit.PerAddress)
                ends.Add(await Send(address, "GET / HTTP/1.1\r\nHost: a\r\n\r\n"));
            return ends;
        }
        var proxied = await Hoard("127.0.0.1");
        await await Task.WhenAny(await Hoard("127.0.0.2"));
        Assert.DoesNotContain(proxied, end => end.IsCompleted);

        using var http = new HttpClient { BaseAddress = server.Address };
        Assert.NotNull(new WireClient(http).LoadOptions());
        hoard.ForEach(connection => connection.Dispose());
    }

    [Fact]
    public async Task An_address_uploads_a_few_pictures_at_a_time_while_its_calls_go_on()
    {
        using var server = JorvatServer.Start(new() { PracticeNetworks = true });
        using var http = new HttpClient { BaseAddress = server.Address };
        List<TcpClient> uploads = [];
        Task<string?> BeginUpload(string proxiedFor = "192.0.2.1") =>
            BeginBody(server, "/upload/fb", 4_000_000, $"192.0.2.{uploads.Count + 9}, {proxiedFor}", uploads);

        var sinceFirst = Stopwatch.StartNew();
        while (uploads.Count < WebHost.PicturesPerAddress)
            await BeginUpload();
        var waiting = BeginUpload();
        await BeginUpload(proxiedFor: "192.0.2.2");
        new WireClient(http).LoadOptions();

        // The server itself gives up a stalled upload after some seconds.
        Assert.True(!waiting.IsCompleted || sinceFirst.Elapsed.TotalSeconds > 4);
        uploads[..WebHost.PicturesPerAddress].ForEach(upload => upload.Dispose());
        Assert.Equal("HTTP/1.1 100 Continue", await waiting.WaitAsync(TimeSpan.FromMinutes(1)));
        uploads.ForEach(upload => upload.Dispose());
    }

    [Fact]
    public async Task Reports_that_fill_an_unread_log_hold_up_no_call()
    {
        using var folder = new ScratchFolder();
        using var process = Launch("--data", folder.Path, "--port", "0", "--relay-port", "0");
        try
        {
            using var http = new HttpClient { BaseAddress = await AddressOf(process) };
            var client = new WireClient(http);
            var text = new string('x', 300);
            for (var report = 0; report < 150; report++)
                client.Call("/player/log", ("location", text), ("action", text), ("error", text));
            Assert.StartsWith("Client report: xxx", await process.StandardError.ReadLineAsync());
        }
        finally
        {
            process.Kill();
            await process.WaitForExitAsync();
        }
    }

    [Fact]
    public async Task Damaged_datagrams_are_dropped_without_a_word()
    {
        using var folder = new ScratchFolder();
        using var process = Launch("--data", folder.Path, "--port", "0", "--relay-port", "0");
        try
        {
            using var http = new HttpClient { BaseAddress = await AddressOf(process) };
            var port = (int)(await http.GetFromJsonAsync<JsonNode>("/options/relay"))!["relayPort"]!;
            using var vandal = new UdpClient("127.0.0.1", port);
            for (var first = 0; first <= byte.MaxValue; first++)
                vandal.Send([(byte)first, 0xFF]);

            var honest = new WireClient(http);
            honest.LoadOptions();
            Assert.Equal("connected", RelayHostTests.SignIn(port, $"{honest.Id}", honest.Token));
        }
        finally
        {
            process.Kill();
            await process.WaitForExitAsync();
        }
        Assert.Equal("", await process.StandardOutput.ReadToEndAsync() + await process.StandardError.ReadToEndAsync());
    }

    [Fact]
    public async Task Every_answered_purchase_and_message_outlives_a_killed_server()
    {
        using var folder = new ScratchFolder();
        using var process = Launch("--data", folder.Path, "--port", "0", "--relay-port", "0");
        WireClient client;
        try
        {
            using var http = new HttpClient { BaseAddress = await AddressOf(process) };
            client = new(http);
            client.LoadOptions();
            for (var pack = 0; pack < 8; pack++)
                client.Call("/shop/buyConsumable", ("consumableId", 1));
            client.Call("/chat/setMessage", ("room", "country"), ("message", "Last words"));
        }
        finally
        {
            process.Kill();
            await process.WaitForExitAsync();
        }

        using var backend = new GameBackend(new() { DataFolder = folder.Path });
        Assert.Equal((40, 200), (backend.Read(client.Id).Consumables[1], backend.Read(client.Id).Silver));
        Assert.True(backend.IsSessionOf("1", client.Token));
        Assert.Equal("Last words", backend.Database.MessagesIn(RoomKeys.Everyone, client.Id, 0, 9).Single().Text);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public async Task A_port_in_use_gives_one_line(bool isRelayPort)
    {
        using var folder = new ScratchFolder();
        using var first = JorvatServer.Start(new());
        var taken = (isRelayPort ? first.RelayPort : first.Address.Port).ToString();
        using var process = Launch(
            "--data",
            folder.Path,
            "--port",
            isRelayPort ? "0" : taken,
            "--relay-port",
            isRelayPort ? taken : "0"
        );
        try
        {
            await process.WaitForExitAsync().WaitAsync(TimeSpan.FromMinutes(1));
        }
        finally
        {
            process.Kill();
        }

        var output = await process.StandardOutput.ReadToEndAsync() + await process.StandardError.ReadToEndAsync();
        Assert.Contains(taken, Assert.Single(output.Trim().Split('\n')));
        Assert.Equal(1, process.ExitCode);
    }

    [Theory]
    [InlineData(0), InlineData(4096)]
    public void A_damaged_database_is_named_at_the_start(int offset)
    {
        using var folder = new ScratchFolder();
        new BackendRig(folder: folder.Path).Dispose();
        using (var file = File.OpenHandle(Path.Combine(folder.Path, "jorvat.db"), access: FileAccess.Write))
            RandomAccess.Write(file, "not what a page begins with"u8, offset);

        var refusal = Assert.Throws<ServerStartException>(() => new GameBackend(new() { DataFolder = folder.Path }));
        Assert.Contains("Restore a back-up", refusal.Message);
    }

    /// <summary>Announces a body and sends nothing of it. The answer comes once the server is ready to take it.</summary>
    static async Task<string?> BeginBody(
        JorvatServer server,
        string path,
        int length,
        string proxiedFor,
        List<TcpClient> connections
    )
    {
        connections.Add(new("127.0.0.1", server.Address.Port));
        var stream = connections[^1].GetStream();
        stream.Write(
            System.Text.Encoding.ASCII.GetBytes(
                $"POST {path} HTTP/1.1\r\nHost: a\r\nX-Forwarded-For: {proxiedFor}\r\n"
                    + $"Content-Length: {length}\r\nExpect: 100-continue\r\n\r\n"
            )
        );
        return await new StreamReader(stream).ReadLineAsync();
    }

    static async Task<Uri> AddressOf(Process server) =>
        new((await server.StandardOutput.ReadLineAsync())!.Split(' ')[2]);

    static Process Launch(params string[] arguments)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(JorvatServer).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment.Remove(ServerSettings.SigningKeyVariable);
        return Process.Start(start)!;
    }
}
