using Jorvat.Game.Data;

namespace Jorvat.Playtest.Weather;

/// <summary>One player on his way through the weather, whose game may end and begin again.</summary>
sealed class Traveller
{
    readonly Tally tally;
    readonly Logbook log;
    readonly Dictionary<string, int> presses = [];
    Func<string>? place;

    public Traveller(GameClient client, string name, Tally tally, Logbook log)
    {
        (Client, Name, this.tally, this.log) = (client, name, tally, log);
        Settle();
    }

    public GameClient Client { get; }
    public string Name { get; }
    public string Place { get; private set; } = Whereabouts.Loading;
    public bool IsAway => !Client.IsRunning;

    /// <summary>The player whose name and balances are on screen; 0 before the first answer.</summary>
    public int ShownId => Client.IsRunning ? Client.Get(() => ProfileInfo.profileId) : 0;

    public void Note(string move) => log.Note($"{Name} {move}");

    /// <summary>Notices when another screen has come up.</summary>
    public void LookAround()
    {
        string now = place?.Invoke() ?? Whereabouts.Closed;
        if (now == Place)
            return;
        tally.Leave(Place);
        tally.Open(now);
        if (now == Whereabouts.Battle)
            tally.BattlesEntered++;
        if (now == Whereabouts.Results)
            tally.BattlesFought++;
        Place = now;
        Note($"sees {now}");
    }

    public void Leave(bool inOrder)
    {
        place = null;
        try
        {
            if (inOrder && Client.IsRunning)
                Client.Quit();
            else
                Client.Kill();
        }
        catch (PlaytestException fault)
        {
            log.Find("closing", fault.Message);
        }
        LookAround();
    }

    public void Return()
    {
        if (!IsAway)
            return;
        Client.Restart();
        Settle();
        Note("starts the game");
    }

    public void StartAnew()
    {
        Leave(inOrder: true);
        Return();
    }

    void Settle()
    {
        // Only locals can be carried into the client.
        var (note, known) = ((Action<string>)Note, presses);
        Client.Do(() => (Monkey.Note, Monkey.Presses) = (note, known));
        place = Client.Get(() => (Func<string>)(() => Whereabouts.Place));
    }
}
