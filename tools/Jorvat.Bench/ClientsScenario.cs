using System.Diagnostics;
using Jorvat.Playtest;

namespace Jorvat.Bench;

/// <summary>What one client costs a test: its way from the start into a battle, and what stays in memory after it.</summary>
static class ClientsScenario
{
    public static void Run()
    {
        var start = Stopwatch.GetTimestamp();
        PlayOne();
        Figures.Print("first_client_s", Stopwatch.GetElapsedTime(start).TotalSeconds);
        Figures.Print("later_client_s", Figures.Measure(PlayOne, times: 9).Milliseconds / 1000);
        Figures.Print("left_behind_mib", Figures.Mebibytes(GC.GetTotalMemory(forceFullCollection: true)));
    }

    static void PlayOne()
    {
        using var testbed = new Testbed();
        testbed.Join().Play("battle 701 Team");
    }
}
