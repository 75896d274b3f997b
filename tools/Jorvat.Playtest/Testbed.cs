using System.Diagnostics.CodeAnalysis;
using Jorvat.Engine.Hosting;
using Jorvat.Relay.Transports;
using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>A real backend, a real relay and any number of real clients in one process, on one simulated clock.</summary>
public sealed class Testbed : IDisposable
{
    readonly ManualClock clock;
    readonly List<GameClient> clients = [];
    readonly int seed;
    readonly ServerSettings settings;

    /// <param name="server">Changes the server's settings, such as its tuning.</param>
    /// <param name="start">When the clock starts; a certain Tuesday noon otherwise.</param>
    public Testbed(int seed = 1, Func<ServerSettings, ServerSettings>? server = null, DateTimeOffset? start = null)
    {
        clock = start is { } moment ? new(moment) : new();
        this.seed = seed;
        settings = new() { Clock = clock, Seed = seed };
        settings = server?.Invoke(settings) ?? settings;
        StartServer();
    }

    public TimeProvider Clock => clock;
    public GameBackend Backend { get; private set; }
    public MemoryNetwork Network { get; private set; }
    public bool IsServerUp { get; private set; }

    /// <summary>How long each frame takes.</summary>
    public TimeSpan Frame { get; set; } = ManualClock.Frame;

    /// <summary>Ends the backend and the relay with no goodbye. Only a server with a data folder remembers its players.</summary>
    public void StopServer()
    {
        clients.ForEach(client => client.CutLinks());
        Backend.Dispose();
        IsServerUp = false;
    }

    [MemberNotNull(nameof(Backend), nameof(Network))]
    public void StartServer()
    {
        Backend = new(settings);
        Network = new(clock, Backend.RelayRules, seed);
        IsServerUp = true;
    }

    /// <summary>Starts the game of one more player. Players get their ids, from 1, as they first reach the backend.</summary>
    public GameClient Join(ClientOptions? options = null)
    {
        var client = new GameClient(this, options ?? new(), seed + 1000 * clients.Count);
        clients.Add(client);
        return client;
    }

    /// <summary>One frame of every client. Each goes on with the steps it has begun.</summary>
    public void Tick()
    {
        clock.Advance(Frame);
        foreach (var client in clients)
            client.Tick();
    }

    public void Pass(double seconds)
    {
        for (var frames = (int)Math.Round(seconds / Frame.TotalSeconds); frames > 0; frames--)
            Tick();
    }

    /// <summary>Moves the clock without playing the frames between.</summary>
    public void Skip(TimeSpan time) => clock.Advance(time);

    /// <summary>Plays until every client is through with the steps it has begun.</summary>
    public void Finish()
    {
        while (clients.Exists(client => client.IsBusy))
            Tick();
    }

    public void Dispose()
    {
        clients.ForEach(client => client.Dispose());
        Backend.Dispose();
    }
}
