using System.Diagnostics;
using Jorvat.Relay.Wire;

namespace Jorvat.Bench.Dearest;

/// <summary>
/// What everything that strangers can ask of the server costs at its dearest, the dearest first, and what one address can
/// make of it in a second.
/// </summary>
static class DearestScenario
{
    public static void Run()
    {
        var start = Stopwatch.StartNew();
        using var server = new CrowdedServer();
        using var siege = new Siege(server);
        Figures.Print("seeding_s", start.Elapsed.TotalSeconds);
        Figures.Print("others_wait_for_nothing", siege.WaitForNothing());
        Print(
            ["call", "ms", "KB", "a second", "others wait"],
            DearCalls
                .All.Append((Path: "/player/log", Call: DearCalls.Forgery))
                .Select(entry => siege.Measure(entry.Path, entry.Call))
        );

        Print(
            ["message", "ms", "KB", "a second", "busy ms"],
            Enum.GetValues<RequestKind>().Select(kind => new CrowdedRelay(server).Measure(kind))
        );
    }

    static void Print(string[] titles, IEnumerable<Cost> costs)
    {
        Console.WriteLine($"\n{titles[0], -34}{titles[1], 9}{titles[2], 9}{titles[3], 10}{titles[4], 12}");
        foreach (var cost in costs.OrderByDescending(cost => cost.Ms))
            Console.WriteLine(
                FormattableString.Invariant(
                    $"{cost.Name, -34}{cost.Ms, 9:0.000}{cost.Kilobytes, 9:0.0}{cost.PerSecond, 10:0}{cost.Burden, 12:0.00}"
                )
            );
    }
}
