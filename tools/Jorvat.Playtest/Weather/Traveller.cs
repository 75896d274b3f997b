using Jorvat.Game.Data;

namespace Jorvat.Playtest.Weather;

/// <summary>One player on his way through the weather, whose game may end and begin again.</summary>
sealed class Traveller
{
    readonly Tally tally;
    readonly Logbook log;
    readonly Dictionary<string, int> presses = [];
    Func<string>? look;

    public Traveller(GameClient client, string name, Tally tally, Logbook log)
    {
        this.tally = tally;
        this.log = log;
        Client = client;
        Name = name;
        Settle();
    }

    public event Action<Traveller>? Arrived;

    public GameClient Client { get; }
    public string Name { get; }
    public string Place { get; private set; } = Whereabouts.Loading;

    /// <summary>His last battle.</summary>
    public string Room { get; set; } = "";
    public int Team { get; set; }

    /// <summary>The share of his calls that meet with trouble.</summary>
    public double Roughness { get; set; }

    /// <summary>Until then he leaves something unanswered.</summary>
    public DateTimeOffset ThinksUntil { get; set; }

    /// <summary>His line is slow, and every answer late.</summary>
    public bool IsSlow { get; set; }

    public bool IsFighting => Place is Whereabouts.Battle or Whereabouts.Results;
    public bool IsAway => !Client.IsRunning;

    /// <summary>The player whose name and balances are on screen; 0 before the first answer.</summary>
    public int ShownId => Client.IsRunning ? Client.Get(() => ProfileInfo.profileId) : 0;

    public void Note(string move) => log.Note($"{Name} {move}");

    /// <summary>Notices when another screen has come up.</summary>
    public void LookAround()
    {
        var now = look?.Invoke() ?? Whereabouts.Closed;
        if (now == Place)
            return;
        tally.Leave(Place);
        tally.Open(now);
        Place = now;
        Note($"sees {now}");
        Arrived?.Invoke(this);
    }

    public void Leave(bool inOrder)
    {
        look = null;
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

    void Complain(string what) => log.Find("surprise", $"{what} ({Name})");

    void Settle()
    {
        // Only locals can be carried into the client.
        Action<string> note = Note;
        Action<string> complain = Complain;
        var known = presses;
        Client.Do(() =>
        {
            Monkey.Note = note;
            Monkey.Presses = known;
            Witness.Complain = complain;
        });
        look = Client.Get(() => (Func<string>)Witness.Look);
    }
}
