using System.Diagnostics;
using Jorvat.Engine.Hosting;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Bench;

/// <summary>The leaderboards of a small and a large server, on disk and over HTTP, and the end of the large one's week.</summary>
static class ScoresScenario
{
    const int Askers = 200;

    public static void Run()
    {
        var (small, _) = Measure(1000);
        var (large, closing) = Measure(100_000);
        Figures.Print("small_median_ms", small);
        Figures.Print("median_ms", large);
        Figures.Print("growth_ratio", large / small);
        Figures.Print("close_week_s", closing);
    }

    static (double MedianMilliseconds, double ClosingSeconds) Measure(int players)
    {
        using var folder = new ScratchFolder();
        var clock = new ManualClock(new DateTimeOffset(2030, 3, 6, 12, 0, 0, TimeSpan.Zero));
        using var server = JorvatServer.Start(new() { DataFolder = folder.Path, Clock = clock });
        using var http = new HttpClient { BaseAddress = server.Address };
        var askers = Fill(server.Backend, players).ConvertAll(token => new WireClient(http) { Token = token });

        var turn = 0;
        var (median, _) = Figures.Measure(() => Ask(askers[turn++ % Askers], "/statistics/setScore"), 5 * Askers);

        clock.Advance(TimeSpan.FromDays(7));
        var closing = Stopwatch.StartNew();
        Ask(askers[0], "/tournament/info");
        return (median, closing.Elapsed.TotalSeconds);
    }

    /// <summary>Returns the tokens of some from all over the table.</summary>
    static List<string> Fill(GameBackend backend, int players) =>
        backend.Database.Transact(() =>
        {
            var random = new Random(1);
            Population.Store(backend, players, random);
            return Enumerable
                .Range(0, Askers)
                .Select(_ => backend.Database.OpenSession(random.Next(players) + 1, backend.Now))
                .ToList();
        });

    static void Ask(WireClient player, string path)
    {
        if ((int)player.Call(path)["status"]! != 1)
            throw new InvalidOperationException($"{path} was refused.");
    }
}
