namespace Jorvat.Playtest.Weather;

/// <summary>Makes the weather: it strikes at random, and prefers what a place has seen least.</summary>
sealed class Sky
{
    const double LongestBreak = 90;

    readonly Testbed bed;
    readonly Agenda agenda;
    readonly Random random;
    readonly Tally tally;
    readonly Almanac almanac;
    readonly List<Traveller> players = [];

    /// <summary>What each kind of call has met.</summary>
    readonly Tally calls = new();

    /// <summary>How common each wind is here.</summary>
    readonly double[] winds;
    bool isCalm = true;

    public Sky(Testbed bed, Agenda agenda, Random random, Tally tally)
    {
        this.bed = bed;
        this.agenda = agenda;
        this.random = random;
        this.tally = tally;
        almanac = new(bed);
        winds = [.. Winds.Select(wind => wind.Weight * random.Liking())];
    }

    /// <summary>When the last thing runs out that a player has come back for.</summary>
    public DateTimeOffset LastEnd { get; private set; }

    /// <summary>Something is under way that takes minutes, and must mostly come to its end.</summary>
    public bool IsMild { get; set; }

    /// <summary>In a wind a share of the calls meets with trouble, or each of them is late.</summary>
    static (double Weight, double Roughness, bool IsSlow)[] Winds { get; } =
    [(2, 0, false), (1, 0.1, false), (1, 0.4, false), (1, 0.8, false), (3, 0, true)];

    static Trouble[] OfCalls { get; } = Enum.GetValues<Trouble>()[..((int)Trouble.CutAnswer + 1)];
    static Trouble[] Blows { get; } = Enum.GetValues<Trouble>()[(int)Trouble.LineCut..((int)Trouble.Sleep + 1)];
    static Trouble[] Ends { get; } = Enum.GetValues<Trouble>()[(int)Trouble.NewDay..];

    public void Cover(
        Traveller player,
        Func<int, HttpRequestMessage, Func<Task<HttpResponseMessage>>, Task<HttpResponseMessage>> onward
    )
    {
        var line = new RoughLine(
            agenda,
            random,
            path => ShareOf(player, path),
            path => player.IsSlow ? Trouble.LateAnswer : Rarest(OfCalls, path, calls),
            (kind, path) =>
            {
                calls.Meet(kind, path);
                Tell(kind, player, path);
            }
        );
        player.Client.Web.Carries = (request, send) =>
        {
            // The call may be long on its way, and somebody else be on screen when it arrives.
            var shownId = player.ShownId;
            return line.Carry(request, () => onward(shownId, request, send));
        };
        players.Add(player);
    }

    public void Darken()
    {
        isCalm = false;
        ChangeWind();
        Brew();
    }

    /// <summary>Everything lost is found again, and everybody is back at his computer.</summary>
    public void Clear()
    {
        isCalm = true;
        agenda.RunAll();
        foreach (var player in players)
        {
            player.Roughness = 0;
            player.IsSlow = false;
            player.Return();
        }
    }

    void ChangeWind()
    {
        if (isCalm)
            return;
        foreach (var player in players)
        {
            var wind = Winds[random.Draw(winds)];
            player.Roughness = wind.Roughness;
            player.IsSlow = wind.IsSlow;
        }
        agenda.In(10 + 40 * random.NextDouble(), ChangeWind);
    }

    /// <summary>In a wind, a kind of call that has met little trouble gets more than its share.</summary>
    double ShareOf(Traveller player, string path) =>
        player.IsSlow && player.Place != Whereabouts.Loading ? 1
        : player.Roughness == 0 ? 0
        : Math.Max(player.Roughness, 1.0 / (1 + calls.TroublesOf(path)));

    void Brew() =>
        agenda.In(
            10 + LongestBreak * random.NextDouble(),
            () =>
            {
                if (isCalm)
                    return;
                Strike();
                Brew();
            }
        );

    void Strike()
    {
        var player = players[random.Next(players.Count)];
        if (player.IsAway || !bed.IsServerUp)
            return;
        // A new start would take the question from whoever thinks about it.
        if (players.Exists(other => other.ThinksUntil > bed.Clock.GetUtcNow()))
            return;
        if (IsMild && random.Next(5) > 0)
            return;
        var kind = Rarest(IsMild ? Blows : [.. Blows, .. Ends], player.Place, tally);
        Tell(kind, player, "");
        switch (kind)
        {
            case Trouble.LineCut:
                player.Client.CutLinks();
                break;
            case Trouble.ServerCrash:
                bed.StopServer();
                agenda.In(25 * random.NextDouble(), bed.StartServer);
                break;
            case Trouble.GameCrash:
                player.Leave(inOrder: false);
                agenda.In(60 * random.NextDouble(), player.Return);
                break;
            case Trouble.Sleep:
                Sleep(TimeSpan.FromMinutes(random.Next(2) == 0 ? random.Next(1, 30) : random.Next(60, 700)));
                break;
            default:
                Approach(kind, player);
                break;
        }
    }

    void Sleep(TimeSpan time)
    {
        // No line outlasts that silence.
        players.ForEach(player => player.Client.CutLinks());
        bed.Skip(time);
        tally.SkippedSeconds += time.TotalSeconds;
    }

    void Approach(Trouble end, Traveller player)
    {
        var id = player.ShownId;
        players.ForEach(other => other.Leave(inOrder: true));
        var before = bed.Clock.GetUtcNow();
        var secondsAhead = 20 + 100 * random.NextDouble();
        if (id > 0)
            almanac.Approach(end, id, secondsAhead);
        LastEnd = bed.Clock.GetUtcNow().AddSeconds(secondsAhead);
        tally.SkippedSeconds += (bed.Clock.GetUtcNow() - before).TotalSeconds;
        players.ForEach(other => other.Return());
    }

    void Tell(Trouble kind, Traveller player, string what)
    {
        tally.Meet(kind, player.Place);
        player.Note($"meets {kind} {what}");
    }

    Trouble Rarest(Trouble[] kinds, string place, Tally met) =>
        kinds[random.Draw([.. kinds.Select(kind => 1 / Math.Pow(1 + met.Count(kind, place), 2))])];
}
