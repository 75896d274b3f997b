using System.Diagnostics;
using System.Text;
using Jorvat.Playtest;

namespace Jorvat.Bench.Dearest;

/// <summary>Measures calls, first alone and then from four connections of one address while an ordinary player polls.</summary>
sealed class Siege(CrowdedServer server) : IDisposable
{
    const int Runs = 20;
    const int Connections = 4;

    static readonly TimeSpan Length = TimeSpan.FromSeconds(0.4);

    readonly Strangers strangers = new(server.Address);

    /// <summary>The time of the ordinary player's calls while nobody else asks for anything.</summary>
    public double QuietMs() => Attack(() => Thread.Sleep(10)).OrdinaryMs;

    /// <summary>The same while the attackers ask for what costs the server next to nothing, and so only their own work is felt.</summary>
    public double IdleMs()
    {
        var http = strangers.Next();
        return Attack(() => http.Send(new(HttpMethod.Get, "/options/relay")).Dispose()).OrdinaryMs;
    }

    public Cost Measure(string path, DearCall call)
    {
        var caller = call.Caller(server);
        var durations = new List<double>();
        var bytes = 0;
        for (var run = 0; run < Runs; run++)
        {
            var body = Prepare(call);
            var signature = caller.Sign(body);
            var start = Stopwatch.GetTimestamp();
            using var answer = caller.Post(path, body, signature);
            durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes = CheckedLength(path, call, answer);
        }
        var (count, others) = Attack(path, Prepare(call));
        return new(path, durations.Min(), bytes / 1000.0, count / Length.TotalSeconds, others);
    }

    public void Dispose() => strangers.Dispose();

    int CheckedLength(string path, DearCall call, HttpResponseMessage answer)
    {
        var text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        return text.Contains("\"status\":1") || call.MayBeRefused
            ? Encoding.UTF8.GetByteCount(text)
            : throw new InvalidOperationException($"{path} is not allowed in this form: {text} {server.LastLogged}");
    }

    string Prepare(DearCall call)
    {
        server.Restore();
        call.Before?.Invoke(server);
        return call.Caller(server).Encode(call.Form?.Invoke(server) ?? []);
    }

    (int Count, double OrdinaryMs) Attack(string path, string body)
    {
        var attacker = new WireClient(strangers.Next());
        var signature = attacker.Sign(body);
        return Attack(() =>
        {
            using var answer = attacker.Post(path, body, signature);
            answer.Content.ReadAsStream().CopyTo(Stream.Null);
        });
    }

    /// <summary>How often the attackers got through, and the time of the ordinary player's calls meanwhile.</summary>
    (int Count, double OrdinaryMs) Attack(Action blow)
    {
        var player = new WireClient(strangers.Next()) { Token = server.Ordinary.Token };
        player.Call("/chat/getFriendsMessages");
        using var stop = new CancellationTokenSource(Length);
        var attack = Enumerable
            .Range(0, Connections)
            .Select(_ => Task.Factory.StartNew(() => Repeat(blow, stop.Token), TaskCreationOptions.LongRunning))
            .ToArray();
        var durations = new List<double>();
        Repeat(
            () =>
            {
                var start = Stopwatch.GetTimestamp();
                player.Call("/chat/getFriendsMessages");
                durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                Thread.Sleep(5);
            },
            stop.Token
        );
        return (attack.Sum(attacker => attacker.Result), Figures.Median(durations));
    }

    static int Repeat(Action action, CancellationToken stop)
    {
        var count = 0;
        do
        {
            action();
            count++;
        } while (!stop.IsCancellationRequested);
        return count;
    }
}
