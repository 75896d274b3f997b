using System.Diagnostics;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Bench;

/// <summary>64 players who start, shop, fight and save over HTTP without a pause, on a database on disk.</summary>
static class BackendScenario
{
    const int Players = 64;
    const int BatchesPerBattle = 8;

    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(3);
    static readonly TimeSpan Length = TimeSpan.FromSeconds(8);

    public static void Run()
    {
        using var folder = new ScratchFolder();
        using var server = JorvatServer.Start(new() { DataFolder = folder.Path, NewPlayers = PlayerPreset.Veteran });
        using var strangers = new Strangers(server.Address);
        var clock = Stopwatch.StartNew();
        var runs = Enumerable
            .Range(0, Players)
            .Select(_ => new WireClient(strangers.Next()))
            .Select(player => Task.Factory.StartNew(() => Play(player, clock), TaskCreationOptions.LongRunning))
            .ToList();

        var durations = runs.SelectMany(run => run.Result).Order().ToList();
        Figures.Print("calls_per_s", durations.Count / Length.TotalSeconds);
        Figures.Print("median_ms", durations[durations.Count / 2]);
        Figures.Print("slowest_percent_ms", durations[durations.Count * 99 / 100]);
    }

    /// <summary>The milliseconds of each call that ended within the measured time.</summary>
    static List<double> Play(WireClient player, Stopwatch clock)
    {
        var durations = new List<double>();
        var last = clock.Elapsed;
        foreach (var _ in Calls(player))
        {
            var now = clock.Elapsed;
            if (now > WarmUp + Length)
                break;
            if (now > WarmUp)
                durations.Add((now - last).TotalMilliseconds);
            last = now;
        }
        return durations;
    }

    /// <summary>Makes one call for each element: runs of the game with five battles each.</summary>
    static IEnumerable<object> Calls(WireClient player)
    {
        while (true)
        {
            yield return player.LoadOptions();
            yield return player.LoadProfile();
            yield return Succeed(player, "/shop/buyFullFuel");
            yield return Succeed(player, "/shop/buyCamouflage", ("tankId", 1), ("camouflageId", 1));
            for (var battle = 0; battle < 5; battle++)
            {
                yield return Succeed(player, "/shop/buyConsumable", ("consumableId", 1));
                yield return player.Save(new { LastMapId = 701, LaunchesCount = battle });
                var start = Succeed(
                    player,
                    "/battle/start",
                    (
                        "json",
                        new
                        {
                            tank = new { tankId = 1 },
                            mapId = 701,
                            fuel = 1,
                        }
                    )
                );
                yield return start;
                for (var batch = 1; batch <= BatchesPerBattle; batch++)
                    yield return Succeed(player, "/battle/events", [("battleId", start["battleId"]!), .. Batch(batch)]);
            }
        }
    }

    static IEnumerable<(string, object)> Batch(int number)
    {
        string[] paths =
        [
            "/battle/kill",
            "/battle/takeItem",
            number == BatchesPerBattle ? "/battle/end" : "/battle/death",
        ];
        var stats = new
        {
            odometer = 100.5 * number,
            shoots = 9 * number,
            hits = 6 * number,
            givenDamage = 800 * number,
        };
        return paths.Select(
            (path, index) =>
                (
                    "events[]",
                    (object)
                        new
                        {
                            path,
                            eventId = number * 3 + index,
                            stats,
                            experience = 45,
                            item = "Silver",
                            amount = 120,
                            isProperBattleEnd = 1,
                        }
                )
        );
    }

    public static JsonNode Succeed(WireClient player, string path, params (string, object)[] fields)
    {
        var answer = player.Call(path, fields);
        return (int)answer["status"]! == 1
            ? answer
            : throw new InvalidOperationException($"{path} was refused: {answer}");
    }
}
