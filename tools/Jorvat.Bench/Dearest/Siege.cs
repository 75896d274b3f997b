using System.Diagnostics;
using System.Text;
using Jorvat.Playtest;

namespace Jorvat.Bench.Dearest;

/// <summary>Measures calls, first alone and then from all connections of an attacker while an ordinary player polls.</summary>
sealed class Siege : IDisposable
{
    const int Runs = 20;
    const int Rounds = 3;

    static readonly TimeSpan Quiet = TimeSpan.FromSeconds(0.2);
    static readonly TimeSpan Length = TimeSpan.FromSeconds(0.6);

    readonly CrowdedServer server;
    readonly Strangers strangers;
    readonly Attackers attackers = new();
    readonly WireClient player;
    int attacks;

    public Siege(CrowdedServer server)
    {
        this.server = server;
        strangers = new(server.Address);
        player = new(strangers.Next()) { Token = server.Ordinary.Token };
        Poll(TimeSpan.FromSeconds(2));
    }

    /// <summary>
    /// How many times as long an ordinary player waits while attackers ask for next to nothing. On a busy machine that is more
    /// than once, and by as much the others' figures are too high.
    /// </summary>
    public double WaitForNothing() => Attack("/options/relay", new()).Burden;

    public Cost Measure(string path, DearCall call)
    {
        var caller = call.Caller(server);
        var durations = new List<double>();
        var bytes = 0;
        for (var run = 0; run < Runs; run++)
        {
            var body = call.Prepare(server);
            var signature = call.Sign(body);
            var start = Stopwatch.GetTimestamp();
            using var answer = caller.Post(path, body, signature);
            durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes = CheckedLength(path, call, answer);
        }
        var (count, burden) = Attack(path, call);
        return new(call.IsForged ? $"{path} (forged)" : path, durations.Min(), bytes / 1000.0, count, burden);
    }

    public void Dispose()
    {
        attackers.Dispose();
        strangers.Dispose();
    }

    int CheckedLength(string path, DearCall call, HttpResponseMessage answer)
    {
        var text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        return text.Contains("\"status\":1") || call.MayBeRefused
            ? Encoding.UTF8.GetByteCount(text)
            : throw new InvalidOperationException($"{path} is not allowed in this form: {text} {server.LastLogged}");
    }

    /// <summary>
    /// How often a second the attackers got through, and how many times as long the ordinary player's calls took meanwhile.
    /// The machine may have other work, so attack and peace take turns.
    /// </summary>
    (double PerSecond, double Burden) Attack(string path, DearCall call)
    {
        var blow = call.Aim(server, path, $"192.0.2.{++attacks}");
        var (inPeace, besieged) = (new List<double>(), new List<double>());
        var count = 0;
        for (var round = 0; round < Rounds; round++)
        {
            inPeace.AddRange(Poll(Quiet));
            attackers.Begin(blow);
            besieged.AddRange(Poll(Length));
            count += attackers.End();
        }
        return (count / (Rounds * Length.TotalSeconds), Figures.Median(besieged) / Figures.Median(inPeace));
    }

    /// <summary>The times of an ordinary player's calls.</summary>
    List<double> Poll(TimeSpan length)
    {
        var durations = new List<double>();
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < length; Thread.Sleep(5))
        {
            var start = Stopwatch.GetTimestamp();
            player.Call("/chat/getFriendsMessages");
            durations.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return durations;
    }
}
