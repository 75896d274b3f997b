using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>A real backend, a real relay and any number of real clients in one process, on one simulated clock.</summary>
public sealed class Testbed : IDisposable
{
    readonly ManualClock clock = new();
    readonly List<GameClient> clients = [];
    readonly int seed;

    /// <param name="server">Changes the server's settings, such as its tuning.</param>
    public Testbed(int seed = 1, Func<ServerSettings, ServerSettings>? server = null)
    {
        this.seed = seed;
        var settings = new ServerSettings { Clock = clock, Seed = seed };
        Backend = new(server?.Invoke(settings) ?? settings);
        Network = new(clock, new HubSettings(Backend.IsSessionOf), seed);
    }

    public TimeProvider Clock => clock;
    public GameBackend Backend { get; }
    public MemoryNetwork Network { get; }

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
        clock.Advance(ManualClock.Frame);
        foreach (var client in clients)
            client.Tick();
    }

    public void Pass(double seconds)
    {
        for (int frames = (int)Math.Round(seconds / ManualClock.Frame.TotalSeconds); frames > 0; frames--)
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
