/*
 * Follows achievements and statistics from the stored profile to the screens and to the game
 * service. Most tests drive a real client with short play scripts: they edit the player on the
 * backend or lose a web request, let the client act, and then read labels, client data or the
 * local service's file. The sign-in test replaces the service with RemoteService, which records
 * the calls made to it. TextOf is the shared way to read a label by its parent and name.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;
using Jorvat.Playtest;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hangar;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.Scores;

public sealed class AchievementTests
{
    const string OpenStatistics = "click btnPullPanel wait 1 click btnStatistics wait 0.5";

    /// <summary>
    /// The first case earns all its achievements from the totals and days. In the second, Scout
    /// goes because the mileage is 9999, ReachedLevel4 goes at level 3, and the unknown names
    /// killer and 41 go too, while Fans, Survivor and NewbieTankMan stay. In the third there are no
    /// totals, and the stored list comes back unchanged even at level 37.
    /// </summary>
    [Theory]
    [InlineData(
        "'MaxKillsInARow':5,'TotalMileage':120000,'BattlesCount':150,'TotalPlayedTime':40000",
        12,
        1,
        "",
        "Terminator Killer Shredder Travelers Scout ExperiencedTanker NewbieTankMan Sergeant Ordinary Gambler"
    )]
    [InlineData(
        "'MaxKillsInARow':3,'TotalMileage':9999,'TotalPlayedTime':36000",
        1,
        3,
        "Scout ReachedLevel4 killer 41 Fans Survivor NewbieTankMan",
        "Fans Survivor NewbieTankMan Killer Shredder Sergeant Ordinary ReachedLevel2 ReachedLevel3"
    )]
    [InlineData("", 9, 37, "ReachedLevel36", "ReachedLevel36")]
    public void The_profile_keeps_what_the_totals_have_earned(
        string totals,
        int days,
        int level,
        string before,
        string after
    )
    {
        using var rig = new HangarRig();
        rig.Client.Quit();
        rig.Bed.Backend.Edit(
            1,
            player =>
            {
                (player.DaysInARow, player.LastLevelUpAward) = (days, level);
                // Picks an experience half a level above the wanted level, so that rounding cannot
                // tip it into a neighbour. The curve doubles every two levels: level 1 gives 840 -
                // 500 = 340, and level 3 gives 1681 - 500 = 1181.
                player.Experience = (int)(1000 * Math.Pow(2, (level + 0.5) / 2 - 1)) - 500;
                // The cases use single quotes to stay readable. The outer braces are added here,
                // so empty totals become an empty object.
                player.ClientData["OverallBattleStatisticsJson"] = $"{{{totals.Replace('\'', '"')}}}";
                player.ClientData["Achievements"] = new JsonObject(
                    before
                        .Split(' ', StringSplitOptions.RemoveEmptyEntries)
                        .Select(name => KeyValuePair.Create(name, (JsonNode?)true))
                );
            }
        );

        rig.Client.Restart().Play(HangarRig.Start);

        // The keys are compared in order: those that were kept come first, as they stood, and
        // newly earned ones follow.
        Assert.Equal(
            after,
            string.Join(' ', rig.Player.ClientData["Achievements"]!.AsObject().Select(entry => entry.Key))
        );
    }

    [Fact]
    public void A_battle_earns_achievements_which_are_announced_dated_and_kept()
    {
        // With two players allowed, the duel fills the battle. Two kills in a row and surviving to
        // the end should earn two achievements.
        using var rig = new BattleRig(tuning => BattleRig.Rules(tuning)["maxPlayers"] = 2);
        var (hunter, prey) = rig.Duel();
        rig.Kill(hunter, prey);
        rig.Kill(hunter, prey);
        rig.PlayOut(hunter);

        // The notices come one after the other in the same place, so the second is read only after
        // a wait of four seconds.
        hunter.Play("click btnEnd until shown AchievementNotice");
        Assert.Equal("Survivor", TextOf(hunter, "AchievementNotice", "Title"));
        hunter.Play("wait 4");
        Assert.Equal("Double Blow", TextOf(hunter, "AchievementNotice", "Title"));

        // The date is taken before two days are skipped. The tiles must show the day of the
        // battle, not the day on which they are looked at.
        var today = hunter.Get(() => Time.UtcNow.ToString("d MMMM yyyy", CultureInfo.InvariantCulture));
        hunter.Quit();
        rig.Bed.Skip(TimeSpan.FromDays(2));
        hunter.Restart().Play($"until page DailyBonus go home {OpenStatistics} click btnAchievements wait 0.5");
        // A restart must not announce again what was announced before.
        Assert.False(hunter.Get(() => ScreenReport.IsShown("AchievementNotice")));
        Assert.Equal(
            [today, today, ""],
            new[] { "Survivor", "Shredder", "Killer" }.Select(tile => TextOf(hunter, tile, "Date"))
        );
        // The title comes from the achievement and not from the number in its name: ReachedLevel36
        // reads Level 20.
        Assert.Equal("Level 20", TextOf(hunter, "ReachedLevel36", "Title"));
        Assert.Equal("Earned: 23 of 51", TextOf(hunter, "Tiles", "EarnedCount"));
        // A value of null or false would fail here, so the profile must have confirmed all of
        // them.
        Assert.True(hunter.Get(() => ProfileInfo.savedAchievements.Values.All(isConfirmed => isConfirmed is true)));
        Assert.Empty(ScreenChecks.AtEverySize(hunter));
    }

    [Fact]
    public void A_damaged_file_is_filled_again_without_a_flood_of_notices()
    {
        // The client runs once and quits before its file is replaced, since a running client could
        // write over it. The replacement is valid JSON, but Scout holds a number that does not
        // describe an achievement. All 21 earned ones must return silently.
        using var rig = new HangarRig();
        rig.Client.Restart().Play(HangarRig.Start).Quit();
        File.WriteAllText(
            Path.Combine(rig.Client.DataFolder, LocalGameService.FileName),
            """{"achievements":{"Scout":7},"events":[]}"""
        );

        rig.Client.Restart().Play(HangarRig.Start);

        Assert.False(rig.Shows("AchievementNotice"));
        rig.Play($"{OpenStatistics} click btnAchievements wait 0.5");
        Assert.Equal("Earned: 21 of 51", TextOf(rig.Client, "Tiles", "EarnedCount"));
    }

    [Fact]
    public void The_all_time_list_shows_the_own_place_or_says_that_it_cannot()
    {
        using var rig = new HangarRig();
        rig.Edit(player =>
        {
            // The nickname begins like a colour code. The list has to show it literally, which the
            // comparison with PlainText further down checks.
            player.Experience = 3500;
            player.NickName = "^CFF0000FFRed";
        });
        // Only the sending of the score is lost, which is enough to make the all-time list report
        // failure. Once requests pass again, a second click must show the player's own row and no
        // longer the failure text.
        rig.Client.Web.LosesRequest = path => path == "/statistics/setScore";
        rig.Play($"{OpenStatistics} click btnRating until shown lblAllTimeFailed click btnOk");

        rig.Client.Web.LosesRequest = _ => false;
        rig.Play("wait 0.5 click btnRating until shown Own wait 0.5");

        Assert.False(rig.Shows("lblAllTimeFailed"));
        Assert.True(rig.Client.Get(() => UiTree.InView<Label>().Any(label => label.PlainText == "^CFF0000FFRed")));
        Assert.Empty(ScreenChecks.AtEverySize(rig.Client));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_run_tries_once_to_sign_in_and_reports_nothing_before(bool isAccepted)
    {
        using var rig = new HangarRig();
        rig.Client.Do(() => GameServices.Active = new RemoteService(isAccepted));
        // A refused sign-in logs this fault, so it has to be expected before the first call that
        // triggers the attempt.
        if (!isAccepted)
            rig.Client.ExpectedFaults.Add("Cant authenticate user!");

        Assert.Equal("activate sign-in", Calls(() => GPGSWrapper.LogBalanceChange(100, 5)));
        // When accepted, the review sends the score and then ReachedLevel2. When refused, the
        // answer is empty, which also proves that no second sign-in was tried.
        Assert.Equal(
            isAccepted ? "600000 ReachedLevel2" : "",
            Calls(() =>
            {
                // Everything is marked as confirmed locally. ReachedLevel2 can then be reported
                // again only because the service lists it at 0 percent.
                foreach (var name in ProfileInfo.savedAchievements.Keys)
                    ProfileInfo.savedAchievements[name] = true;
                Achievments.Instance!.Review();
            })
        );
        // The service has Wanderer at 100 percent, but the profile does not take over an
        // achievement it has not earned itself.
        Assert.False(rig.Client.Get(() => ProfileInfo.savedAchievements.ContainsKey("Wanderer")));

        // Runs the action and then empties the record, so each answer holds only the calls of that
        // one action.
        string Calls(Action act)
        {
            rig.Client.Do(act);
            return rig.Client.Get(() => ((RemoteService)GameServices.Active).TakeCalls());
        }
    }

    [Fact]
    public void Changes_of_the_balance_are_counted_unless_they_start_from_nothing()
    {
        using var rig = new HangarRig();
        rig.Client.Do(() =>
        {
            // Worked through, silver falls by 200 and then by 800, which makes 1000 spent, and
            // later rises from 500 to 530, which makes 30 gained. Gold rises from 50 to 57 and
            // falls back, giving 7 each way. The first call and the step from 0 to 500 silver
            // start from nothing and are not counted.
            foreach (var (silver, gold) in new[] { (1000, 50), (800, 50), (0, 57), (500, 57), (530, 50) })
                GPGSWrapper.LogBalanceChange(silver, gold);
        });
        rig.Play("wait 0.1");

        Assert.Equal(
            """{"SilverSpent":{"count":1000},"GoldGained":{"count":7},"SilverGained":{"count":30},"GoldSpent":{"count":7}}""",
            JsonNode.Parse(File.ReadAllText(Path.Combine(rig.Client.DataFolder, LocalGameService.FileName)))![
                "events"
            ]!.ToJsonString()
        );
    }

    [Fact]
    public void A_platform_without_a_service_hides_its_buttons()
    {
        // Uses the testbed directly because the platform has to be set before the client enters
        // the hangar.
        using var bed = new Testbed();
        var client = bed.Join();
        client.Do(() => GameServices.Platform = ServicePlatform.Other);

        client.Play($"{HangarRig.Start} {OpenStatistics}");

        Assert.False(
            client.Get(() => ScreenReport.IsShown("btnAchievements") || ProfileInfo.savedAchievements.Count > 0)
        );
    }

    /// <summary>
    /// Finds the label by name below an object called parent, at whatever depth. It throws if two
    /// labels match and gives an empty string if none does, so an empty answer can mean a missing
    /// label as well as an empty one.
    /// </summary>
    static string TextOf(GameClient client, string parent, string label) =>
        client.Get(() =>
            UiTree
                .InView<Label>()
                .SingleOrDefault(text =>
                    text.SceneObject.Path.Contains($"/{parent}/") && text.SceneObject.Name == label
                )
                ?.PlainText
            ?? ""
        );

    /// <summary>Starts signed out, has lost one achievement, and has one that this profile has not.</summary>
    sealed class RemoteService(bool accepts) : IGameService, IServiceUser
    {
        readonly List<string> calls = [];

        public IServiceUser LocalUser => this;
        public bool IsAuthenticated { get; private set; }

        /// <summary>
        /// Returns the calls in the order they came, separated by spaces, and forgets them.
        /// </summary>
        public string TakeCalls()
        {
            var taken = string.Join(' ', calls);
            calls.Clear();
            return taken;
        }

        public void Activate() => calls.Add("activate");

        /// <summary>
        /// IsAuthenticated is assigned while the argument is evaluated, so it already has its new
        /// value when done runs.
        /// </summary>
        public void Authenticate(Action<bool> done)
        {
            calls.Add("sign-in");
            done(IsAuthenticated = accepts);
        }

        /// <summary>
        /// Records the score but does not call done, so a caller gets no answer from this service.
        /// ReportProgress does the same.
        /// </summary>
        public void ReportScore(long score, string leaderboardId, Action<bool> done) => calls.Add($"{score}");

        /// <summary>
        /// Answers at once, within the call: one achievement with no progress and one that is
        /// complete.
        /// </summary>
        public void LoadAchievements(Action<IReadOnlyList<AchievementRecord>> done) =>
            done([new("ReachedLevel2", 0, default), new("Wanderer", 100, default)]);

        public void ReportProgress(string achievementId, double percent, Action<bool> done) => calls.Add(achievementId);

        public void IncrementEvent(string eventId, uint steps) => calls.Add(eventId);

        public void Show(ServiceScreen screen) => calls.Add($"{screen}");
    }
}
