/*
 * Runs one simulated session for a seed. The constructor sets up a server, its clock and the
 * players, and Play then alternates stretches of bad weather with calm spells in which the players
 * are inspected. Both Play and the inspection move time on through Tick, so scheduled events, the
 * games and the running checks advance together. The choices here come from one shared Random, so
 * adding or reordering draws changes what a seed replays. Playtest faults become findings in the
 * log, and the run goes on.
 */
using System.Text.Json.Nodes;
using Jorvat.Engine.Hosting;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Server;
using Jorvat.Server.Players;

namespace Jorvat.Playtest.Weather;

/// <summary>One seed: players who roam through bad weather, and are looked after whenever it clears up.</summary>
public sealed class Expedition : IDisposable
{
    /// <summary>Seconds of processor time that a frame may take.</summary>
    const double LongestFrame = 1;

    const double LongestStretch = 400;
    /// <summary>
    /// Goes into the server's tuning and also limits how long FinishBattles waits, so one value
    /// must serve both.
    /// </summary>
    const int BattleSeconds = 120;

    const double Newcomers = 0.25;
    const double GatheringsPerSecond = 1 / 300.0;

    readonly ScratchFolder serverFolder = new();
    readonly Random random;
    readonly Testbed bed;
    readonly Agenda agenda;
    readonly Logbook log;
    readonly Book book;
    readonly Sky sky;
    readonly List<Traveller> players = [];
    readonly Inspection inspection;
    readonly Company company;
    readonly Accounts accounts;
    readonly Errands errands;
    readonly School school;
    readonly double newcomers;
    readonly double gatheringsPerSecond;
    readonly double longestStretch;

    public Expedition(int seed, int playerCount, ClientOptions options)
    {
        // Must come first, as FirstMoment draws from it while the test bed is being built.
        random = new(seed);
        bed = new(
            seed,
            settings =>
                settings with
                {
                    DataFolder = serverFolder.Path,
                    EditTuning = ShortenBattles,
                    Log = TakeServerLine,
                },
            FirstMoment()
        );
        bed.Frame = 2 * ManualClock.Frame;
        agenda = new(bed.Clock);
        log = new(bed.Clock, $"with --seed {seed} --players {playerCount}", options.Print, options.Verbose);
        book = new(bed, log);
        sky = new(bed, agenda, random, Tally);
        // Gets the list itself while it is still empty, and sees the players as Admit adds them.
        company = new(bed, log, random, players);
        accounts = new(bed);
        errands = new(accounts, random);
        school = new(bed, random);
        newcomers = Newcomers * random.Liking();
        gatheringsPerSecond = GatheringsPerSecond * random.Liking();
        longestStretch = LongestStretch * random.Liking(strength: 2);
        inspection = new(bed, log, company, Tick);
        for (var number = 1; number <= playerCount; number++)
            Admit($"Player {number}", options with { Verbose = false });
        // Befriending needs the ids of all players, so it waits until the last is admitted.
        if (playerCount > 1)
            company.Befriend();
    }

    internal Tally Tally { get; } = new();
    public int Findings => log.Findings;

    public void Play(double minutes)
    {
        var start = bed.Clock.GetUtcNow();
        // Looked at only between rounds, so the last round is completed and the run may last
        // longer than asked.
        while (Tally.Seconds < minutes * 60)
        {
            players.ForEach(player => player.Client.ExpectedFaults.AddRange(Excuses.All));
            sky.Darken();
            // A longest stretch of 400 seconds gives 120 to 400, and more while somebody still
            // thinks over an invitation.
            var end = Tally.Seconds + longestStretch * (0.3 + 0.7 * random.NextDouble());
            while (Tally.Seconds < end || players.Exists(IsThinking))
            {
                GiveErrands();
                Tick();
            }
            sky.Clear();
            FinishBattles();
            // What ends during an inspection would look like a difference.
            while (bed.Clock.GetUtcNow() < sky.LastEnd)
                Tick();
            inspection.Inspect(players);
            school.Open();
        }
    }

    public void Dispose()
    {
        // The server's data lies in the folder, so the bed goes first.
        bed.Dispose();
        serverFolder.Dispose();
    }

    /// <summary>Some start at noon, some shortly before midnight, and some shortly before the week ends.</summary>
    DateTimeOffset FirstMoment()
    {
        var monday = new DateTimeOffset(2026, 3, 9, 0, 0, 0, TimeSpan.Zero);
        // Upper bounds are exclusive. The second case falls 1 to 19 minutes before the midnight
        // that ends one of the days from Monday to Saturday, the third as long before the one that
        // ends Sunday.
        return random.Next(3) switch
        {
            0 => monday.AddDays(random.Next(7)).AddHours(12),
            1 => monday.AddDays(random.Next(1, 7)).AddMinutes(-random.Next(1, 20)),
            _ => monday.AddDays(7).AddMinutes(-random.Next(1, 20)),
        };
    }

    static void ShortenBattles(JsonObject tuning) => tuning["options"]!["GameData"]!["battleDuration"] = BattleSeconds;

    /// <summary>Gives him a choice of unlike tanks, a reason to look after his fuel, and a purse like no other.</summary>
    void Equip(PlayerState player)
    {
        foreach (var vehicle in new[] { 2, 3, 4 })
        {
            var modules = player.GiveVehicle(vehicle).ModuleLevels;
            foreach (var module in modules.Keys)
                modules[module] = random.Next(4);
        }
        player.Fuel = random.Next(1, 10);
        // Book recognises an owner by his silver and gold, so the gift depends on the id: player 7
        // gets 7000.
        player.Silver += 1000 * player.Id;
    }

    void TakeServerLine(string line)
    {
        // What the games report through the backend is dropped here; any other line counts as a
        // finding.
        if (Excuses.IsServerFault(line))
            log.Find("server", line);
    }

    /// <summary>Some are new, and have their lessons before them.</summary>
    void Admit(string name, ClientOptions options)
    {
        var isNew = random.NextDouble() < newcomers;
        var player = new Traveller(
            bed.Join(isNew ? options with { Player = PlayerPreset.Newcomer } : options),
            name,
            Tally,
            log
        );
        players.Add(player);
        player.Arrived += TakeNoteOf;
        player.Client.Until(() => ProfileInfo.profileId > 0);
        int[] selves = [player.ShownId, accounts.Open(player)];
        // A running game would not hear of the edits below, so he leaves before them and returns
        // afterwards.
        player.Leave(inOrder: true);
        foreach (var id in selves)
        {
            if (!isNew)
                bed.Backend.Edit(id, Equip);
            // Comes after the edit, so that the first purse on record already holds the gift and
            // no call is blamed for it.
            book.Open(id);
        }
        player.Return();
        player.Client.Until(() => ProfileInfo.profileId > 0);
        if (isNew)
            school.Admit(player);
        // The book wraps the sending of a call, so that it can compare the purses with the last
        // ones on record once the answer is there.
        sky.Cover(player, (shownId, request, send) => book.Enter(player, shownId, request, send));
    }

    /// <summary>A question that waits for its answer is worth waiting for.</summary>
    bool IsThinking(Traveller player) => player.ThinksUntil > bed.Clock.GetUtcNow();

    void FinishBattles()
    {
        // An outing that was kept would go on from its old step in the next stretch.
        company.Disperse();
        // The time limit keeps a battle that does not end from holding up the run.
        for (
            var end = Tally.Seconds + BattleSeconds;
            players.Exists(player => player.IsFighting) && Tally.Seconds < end;

        )
        {
            // Fighters who have run out of steps get short ones, so that they play on but are soon
            // idle once the battle is over.
            foreach (var player in players.Where(player => player.IsFighting && !player.Client.IsBusy))
                player.Client.Begin("roam 5");
            Tick();
        }
    }

    void GiveErrands()
    {
        // The chance is scaled by the frame's length, so a rate of 1/300 means one outing in about
        // 300 seconds of waiting, however long a frame is.
        if (
            players.Count > 1
            && !company.IsGathering
            && !players.Exists(IsThinking)
            && random.NextDouble() < gatheringsPerSecond * bed.Frame.TotalSeconds
        )
            company.Gather(players[random.Next(players.Count)]);
        sky.IsMild = company.IsGathering || players.Exists(player => player.IsFighting);
        // During an outing only the company gives out steps, as an errand would get in between
        // them.
        if (company.IsGathering)
            company.Tick();
        else
            players.ForEach(GiveErrand);
    }

    void TakeNoteOf(Traveller player)
    {
        if (player.Place == Whereabouts.Battle)
        {
            Tally.BattlesEntered++;
            company.NoteEntry(player);
        }
        else if (player.Place == Whereabouts.Results && player.Client.Get(() => BattleController.BattleAccomplished))
        {
            // Results that are reached without an accomplished battle are neither counted nor
            // compared.
            Tally.BattlesFought++;
            company.NoteEnd(player);
        }
    }

    void GiveErrand(Traveller player)
    {
        if (!player.IsAway && !player.Client.IsBusy)
            player.Client.Begin(errands.Next(player));
    }

    void Tick()
    {
        Tally.Seconds += bed.Frame.TotalSeconds;
        Guard(() =>
        {
            agenda.RunDue();
            bed.Tick();
        });
        // True for the frame that crosses a whole second, as from 11.98 to 12.02. CheckInvitations
        // counts on this: it calls the server when the whole seconds waited are a multiple of 20,
        // and would otherwise do so on each frame of that second.
        var isSecondOver = Math.Floor(Tally.Seconds) > Math.Floor(Tally.Seconds - bed.Frame.TotalSeconds);
        if (isSecondOver)
            company.CheckInvitations(Tally.Seconds);
        foreach (var player in players)
        {
            player.LookAround();
            if (isSecondOver && !player.Place.StartsWith('('))
                book.CompareOwner(player);
            if (player.Place == Whereabouts.Closed && !player.IsAway)
            {
                // His return is put on the agenda and comes up in a frame about 5 simulated
                // seconds later.
                player.Leave(inOrder: true);
                agenda.In(5, player.Return);
            }
        }
    }

    /// <summary>Notes what goes wrong, and how long it takes.</summary>
    void Guard(Action act)
    {
        var start = WorkMeter.Seconds;
        try
        {
            act();
        }
        catch (PlaytestException fault)
        {
            // Other exceptions pass on to the caller. If an agenda entry throws, the bed's tick is
            // left out for that frame.
            log.Find("fault", fault.Message);
        }
        if (WorkMeter.Seconds - start is > LongestFrame and var seconds)
            log.Find("speed", $"A frame took {seconds:0.0} s of work");
    }
}
