using System.Diagnostics;
using Jorvat.Engine.Hosting;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Clans;
using Jorvat.Server.Players;

namespace Jorvat.Bench;

/// <summary>The leaderboards of a small and a large server, on disk and over HTTP, and the end of the large one's week.</summary>
static class ScoresScenario
{
    const int Askers = 200;
    const int ClanSize = 10;
    const int MostWeeklyExperience = 60_000;

    static readonly string[] Countries = ["ru", "ru", "ru", "us", "us", "de", "br", "pl", "fr", "jp"];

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

        int turn = 0;
        var (median, _) = Figures.Measure(() => Ask(askers[turn++ % Askers], "/statistics/setScore"), 5 * Askers);

        clock.Advance(TimeSpan.FromDays(7));
        var closing = Stopwatch.StartNew();
        Ask(askers[0], "/tournament/info");
        return (median, closing.Elapsed.TotalSeconds);
    }

    /// <summary>All have scored this week, and every fifth is in a clan. Returns the tokens of some from all over the table.</summary>
    static List<string> Fill(GameBackend backend, int players) =>
        backend.Database.Transact(() =>
        {
            var database = backend.Database;
            var random = new Random(1);
            var clan = 0;
            foreach (int id in Enumerable.Range(1, players))
            {
                var player = PlayerFactory.Create(id, PlayerPreset.Newcomer, backend.Tuning, backend.Now, random);
                player.Country = Countries[random.Next(Countries.Length)];
                player.Experience = random.Next(10 * MostWeeklyExperience);
                player.AddExperience(random.Next(1, MostWeeklyExperience));
                if (id % (5 * ClanSize) == 1)
                    clan = database.AddClan($"Clan {id}", "", ClanEmblems.Names[0]);
                if (id % 5 == 1)
                    database.AddMember(clan, id);
                database.SavePlayer(player);
            }
            return Enumerable
                .Range(0, Askers)
                .Select(_ => database.OpenSession(random.Next(players) + 1, backend.Now))
                .ToList();
        });

    static void Ask(WireClient player, string path)
    {
        if ((int)player.Call(path)["status"]! != 1)
            throw new InvalidOperationException($"{path} was refused.");
    }
}
