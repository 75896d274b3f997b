using System.Diagnostics;
using System.Net;
using Jorvat.Relay.Hub;
using Jorvat.Server.Relay;

namespace Jorvat.Bench.Relay;

/// <summary>A hundred full rooms on one relay thread over loopback: how many states arrive, and how late.</summary>
static class RelayScenario
{
    const int Rooms = 100;
    const int PlayersInRoom = 10;
    const int LoadThreads = 2;
    const double MeasuredSeconds = 10;

    public static void Run()
    {
        using var host = new RelayHost(new(IPAddress.Loopback, 0), HubSettings.Trusting);
        var clients = new List<LoadClient>();
        for (var room = 0; room < Rooms; room++)
            FillRoom(clients, host.Port, room);
        clients.ForEach(client => client.StartStreaming(Random.Shared.NextDouble()));

        var threads = clients
            .Chunk(clients.Count / LoadThreads)
            .Select(share => new Thread(() => Stream(share)))
            .ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        clients.ForEach(client => client.Stop());

        var delays = clients.SelectMany(client => client.DelaysMs).Order().ToArray();
        var expected = clients.Sum(client => client.Sent) * (PlayersInRoom - 1);
        Figures.Print("delivered_percent", 100.0 * delays.Length / expected);
        Figures.Print("median_ms", delays[delays.Length / 2]);
        Figures.Print("p99_ms", delays[(int)(delays.Length * 0.99)]);
    }

    static void FillRoom(List<LoadClient> clients, int port, int room)
    {
        var name = $"load-{room}";
        var players = Enumerable
            .Range(0, PlayersInRoom)
            .Select(place => new LoadClient(
                new([127, 1, (byte)room, (byte)(place + 1)]),
                port,
                name,
                $"{name}/{place}"
            ))
            .ToArray();
        clients.AddRange(players);
        var watch = Stopwatch.StartNew();
        while (!players.All(player => player.Sees(PlayersInRoom)))
        {
            if (watch.Elapsed.TotalSeconds > 30)
                throw new TimeoutException($"The room {name} did not fill.");
            Update(clients, streams: false);
        }
    }

    static void Stream(LoadClient[] clients)
    {
        // The last second only collects what is still under way.
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < MeasuredSeconds + 1; )
            Update(clients, streams: watch.Elapsed.TotalSeconds < MeasuredSeconds);
    }

    static void Update(IReadOnlyList<LoadClient> clients, bool streams)
    {
        for (var i = 0; i < clients.Count; i++)
            clients[i].Update(streams);
        Thread.Sleep(1);
    }
}
