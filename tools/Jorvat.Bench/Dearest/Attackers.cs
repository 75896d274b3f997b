using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Jorvat.Bench.Dearest;

/// <summary>
/// Four connections that repeat a call without a pause. They stand for another computer, and so have a process of their
/// own, which makes room for the server's.
/// </summary>
sealed class Attackers : IDisposable
{
    public const string Scenario = "attackers";

    const int Connections = 4;

    readonly Process process = Process.Start(
        new ProcessStartInfo("dotnet", [typeof(Attackers).Assembly.Location, Scenario])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        }
    )!;

    /// <summary>What the other process does.</summary>
    public static void Obey()
    {
        using var self = Process.GetCurrentProcess();
        self.PriorityClass = ProcessPriorityClass.BelowNormal;
        while (Console.ReadLine() is { } order)
        {
            var blow = JsonSerializer.Deserialize<Blow>(order)!;
            using var stop = new CancellationTokenSource();
            var blows = Enumerable
                .Range(0, Connections)
                .Select(_ => Task.Factory.StartNew(() => Repeat(blow, stop.Token), TaskCreationOptions.LongRunning))
                .ToArray();
            Console.ReadLine();
            stop.Cancel();
            Console.WriteLine(blows.Sum(connection => connection.Result));
        }
    }

    public void Begin(Blow blow) => process.StandardInput.WriteLine(JsonSerializer.Serialize(blow));

    /// <summary>Tells how often they got through.</summary>
    public int End()
    {
        process.StandardInput.WriteLine();
        return int.Parse(process.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        process.WaitForExit();
        process.Dispose();
    }

    static int Repeat(Blow blow, CancellationToken stop)
    {
        using var http = new HttpClient { BaseAddress = blow.Server };
        var count = 0;
        for (; !stop.IsCancellationRequested; count++)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, blow.Path);
            request.Content = new StringContent(blow.Body);
            request.Headers.Add("X-SIGNATURE", blow.Signature);
            request.Headers.Add("X-Forwarded-For", blow.Origin);
            using var answer = http.Send(request);
            answer.Content.ReadAsStream().CopyTo(Stream.Null);
        }
        return count;
    }
}
