using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Jorvat.Bench.Dearest;

/// <summary>
/// Repeats calls without a pause, from any number of addresses. This stands for other computers, and so has a
/// process of its own, which makes room for the server's.
/// </summary>
sealed class Attackers : IDisposable
{
    public const string Scenario = "attackers";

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
            using var http = new HttpClient();
            using var stop = new CancellationTokenSource();
            var blows = JsonSerializer
                .Deserialize<Blow[]>(order)!
                .SelectMany(blow => Begin(blow, http, stop.Token))
                .ToList();
            Console.ReadLine();
            stop.Cancel();
            Console.WriteLine(blows.Sum(connection => connection.Result));
        }
    }

    public void Begin(params Blow[] blows) => process.StandardInput.WriteLine(JsonSerializer.Serialize(blows));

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

    static IEnumerable<Task<int>> Begin(Blow blow, HttpClient http, CancellationToken stop)
    {
        var body = Encoding.UTF8.GetBytes(blow.Body);
        return blow
            .Origins.SelectMany(origin => Enumerable.Repeat(origin, blow.Connections))
            .Select(origin => Task.Run(() => Repeat(blow, body, origin, http, stop)));
    }

    static async Task<int> Repeat(Blow blow, byte[] body, string origin, HttpClient http, CancellationToken stop)
    {
        var count = 0;
        while (true)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(blow.Server, blow.Path));
            request.Content = new ByteArrayContent(body);
            request.Headers.Add("X-SIGNATURE", blow.Signature);
            request.Headers.Add("X-Forwarded-For", origin);
            try
            {
                using var answer = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, stop);
                await answer.Content.CopyToAsync(Stream.Null, stop);
                count += answer.IsSuccessStatusCode ? 1 : 0;
            }
            catch (OperationCanceledException)
            {
                return count;
            }
            catch (HttpRequestException)
            {
                // The server may hang up on a flood, which comes again.
            }
        }
    }
}
