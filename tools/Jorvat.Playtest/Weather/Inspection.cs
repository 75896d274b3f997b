using Jorvat.Engine.Storage;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Scores;
using Jorvat.Server.Players;
using Jorvat.Server.Scores;

namespace Jorvat.Playtest.Weather;

/// <summary>Checks what must hold whenever the weather has cleared up.</summary>
sealed class Inspection(Testbed bed, Logbook log, Company company, Action tick)
{
    /// <summary>Seconds in which a game must have caught up with the server.</summary>
    const double CatchingUp = 20;

    /// <summary>Seconds that two tours and a start take together.</summary>
    const double TwoTours = 240;

    /// <summary>
    /// Seconds in which a game notices that a module has arrived or a rent ended. Its clock is late by as much as the first
    /// answer was.
    /// </summary>
    const double Noticing = 25;

    const int DifferencesShown = 12;

    public void Inspect(List<Traveller> players)
    {
        // A start that met with trouble closes the game, or asks to start it again.
        PlayAll(players, "seek home 60 wait 5");
        foreach (var player in players.Where(player => player.IsAway || player.ShownId == 0 || AwaitsDelivery(player)))
            player.StartAnew();
        PlayAll(players, $"go home wait {CatchingUp} go home");
        AwaitChanges(players);
        players.ForEach(CompareBalance);
        players.ForEach(CheckPaint);
        company.Compare();
        company.ReadChat();

        // From here on nothing has an excuse.
        players.ForEach(player => player.Client.ExpectedFaults.Clear());
        var lessons = players.ConvertAll(LessonOf);
        PlayAll(players, "tour");
        // A call for the lists that was lost is made again after half a minute.
        players.ForEach(CompareScore);
        var shown = players.ConvertAll(Views);
        var silent = players.FindAll(IsTutorSilent);
        players.ForEach(player => player.StartAnew());
        PlayAll(players, "go home");
        // Whoever was home first may have met another window since, and that is no lesson.
        PlayAll(players, "go home");
        foreach (var player in silent.Where(player => !IsTutorSilent(player)))
            log.Find("tutor", $"{player.Name} was left alone, and after a fresh start has lesson {LessonOf(player)}");
        PlayAll(players, "tour");
        company.CompareFriends();
        // A lesson changes what its pupil owns, and the way home from a tour's first page may already finish one.
        foreach (var (player, lesson, views) in players.Zip(lessons, shown))
            if (LessonOf(player) == lesson)
                Compare(player, views, Views(player));
    }

    /// <summary>
    /// What was paid for or won while the server was away comes with the next start, as the game has told him, and so does
    /// the award of a level that was reached inside the hangar.
    /// </summary>
    static bool AwaitsDelivery(Traveller player) =>
        player.Client.Get(() =>
            UnsentEvents.Exist
            || SettingsStore.GetText(CashDesk.PendingKey) is not ("" or "{}")
            || ProfileInfo.Level > ProfileInfo.lastLevelUpAward
        );

    /// <summary>
    /// Goes on for a moment after the last change: a game that knows of the new day forgets the old one at once, and its
    /// clocks on screen follow with the next second.
    /// </summary>
    void AwaitChanges(List<Traveller> players)
    {
        bool isChanging;
        do
        {
            isChanging = players.Exists(AwaitsChange);
            // The game closes on whoever is idle for long.
            PlayAll(players, "press btnSettings wait 5 go home");
        } while (isChanging);
    }

    /// <summary>What arrives or ends between two tours would look like a difference.</summary>
    bool AwaitsChange(Traveller player)
    {
        double now = bed.Backend.Now.Unix;
        return player.ShownId > 0
            && player.Client.Get(ComingChanges).Any(change => change - now is > -Noticing and < TwoTours);
    }

    /// <summary>
    /// When something arrives or ends, in Unix time, as his game knows it. The server would not tell: it forgets a rent as
    /// soon as that is over, and the game has yet to notice.
    /// </summary>
    static double[] ComingChanges()
    {
        var vehicles = ProfileInfo.vehicleUpgrades.Values;
        var deliveries = vehicles.Where(vehicle => vehicle.IsAwaitingModule).Select(vehicle => vehicle.moduleReadyTime);
        var rents = vehicles
            .SelectMany(vehicle => vehicle.OwnedCamouflages.Concat(vehicle.OwnedDecals))
            .Select(rent => rent.Deathtime);
        var kits = KitsManager.Instance?.AllKits.Select(kit => (double)kit.AvailableTo) ?? [];
        return
        [
            .. deliveries.Concat(rents).Select(stamp => stamp + GameData.GameEpochInUnixTime),
            .. kits,
            ProfileInfo.VipExpirationDate,
            ProfileInfo.nextDayServerTime,
        ];
    }

    static int LessonOf(Traveller player) => player.Client.Get(() => ProfileInfo.TutorialIndex);

    /// <summary>A lesson that is still due must go on by itself. The training alone waits for the next start.</summary>
    static bool IsTutorSilent(Traveller player) =>
        LessonOf(player) != (int)Tutorials.battleTutorial
        && player.Client.Get(() => Newcomer.Cue == Newcomer.Free && !IsLessonOver());

    /// <summary>After a lesson that ends with a purchase, the next one waits for another visit to the hangar.</summary>
    static bool IsLessonOver() =>
        (Tutorials)ProfileInfo.TutorialIndex switch
        {
            Tutorials.buyCamouflage => GoToBattleAfterModuleUpgradeTutorial.Instance != null,
            Tutorials.buyVehicle => GoToBattleAfterBuyingCamoTutorial.Instance != null,
            _ => false,
        };

    static Sights Views(Traveller player)
    {
        var (notes, silver, gold) = player.Client.Get(() =>
            (Tour.Notes.ToArray(), ProfileInfo.Silver, ProfileInfo.Gold)
        );
        return new(notes, silver, gold);
    }

    void PlayAll(List<Traveller> players, string steps)
    {
        foreach (var player in players)
        {
            player.Return();
            player.Client.Begin(steps);
        }
        while (players.Exists(player => player.Client.IsBusy))
            tick();
    }

    void CompareBalance(Traveller player)
    {
        if (player.ShownId == 0)
        {
            log.Find("log-in", $"{player.Name} has not got into the game");
            return;
        }
        var stored = bed.Backend.Read(player.ShownId);
        var fuel = FuelOf(stored);
        if (Math.Abs(player.Client.Get(() => ProfileInfo.Fuel) - fuel) is > 0.3 and var gap)
            log.Find("fuel", $"{player.Name} sees {gap:0.0} cans more or less than the {fuel:0.0} that he has");
        var shown = player.Client.Get(() => (ProfileInfo.Silver, ProfileInfo.Gold));
        if (shown != (stored.Silver, stored.Gold))
            log.Find("balance", $"{player.Name} sees {shown} silver and gold and owns {(stored.Silver, stored.Gold)}");
    }

    /// <summary>Paint comes off when its rent has ended. If it stayed for good, two log-ins would show the same.</summary>
    void CheckPaint(Traveller player)
    {
        var lastMoment = bed.Backend.Now.Stamp - Noticing;
        var isOverdue = player.Client.Get(() =>
            ProfileInfo.vehicleUpgrades.Values.Any(vehicle =>
                !IsRented(vehicle.CamouflageId, vehicle.OwnedCamouflages, lastMoment)
                || !IsRented(vehicle.DecalId, vehicle.OwnedDecals, lastMoment)
            )
        );
        if (isOverdue)
            log.Find("paint", $"{player.Name} has a vehicle with paint whose rent is over");
    }

    static bool IsRented(int paint, IEnumerable<PurchasedPattern> rents, double moment) =>
        paint == 0 || rents.Any(rent => rent.id == paint && rent.Deathtime > moment);

    /// <summary>A score only grows within its week, so one that is too high is last week's.</summary>
    void CompareScore(Traveller player)
    {
        var database = bed.Backend.Database;
        var id = player.ShownId;
        var score = database.Transact(() => database.ScoreOn(new(database.OpenWeek(), Board.World), id));
        var shown = player.Client.Get(() =>
            ScoresController
                .Instance?.HighlightedItemByAreaByTime.GetValueOrDefault("week")
                ?.GetValueOrDefault("world")
                ?.Score
            ?? 0
        );
        if (shown > score)
            log.Find("scores", $"{player.Name} sees his score of this week as {shown}, and it is {score}");
    }

    double FuelOf(PlayerState player)
    {
        var now = bed.Backend.Now;
        var refuelled = (now.Stamp - player.FuelledAt) / bed.Backend.Tuning.Options.HangarController.RefuellingTime;
        return Math.Min(player.MaxFuel(now), player.Fuel + refuelled);
    }

    void Compare(Traveller player, Sights before, Sights after)
    {
        var differences = before.DifferencesTo(after);
        if (differences.Count > 0)
            log.Find(
                "truth",
                $"{differences[0]}\n{player.Name} sees something else after a fresh log-in:\n  {string.Join("\n  ", differences.Take(DifferencesShown))}"
            );
    }
}
