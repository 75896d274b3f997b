/*
 * Drives the scores window, its tab switch, the climb replay, the weekly countdown and the awards
 * table against scripted server answers. Each test body runs inside ScriptedBackend.Run and begins
 * with SignIn, which puts the routine helper into the scene and returns the backend to script.
 * Receive then scripts the scores answer, creates the manager, announces the hangar and ticks
 * until the window has been dealt with, while Spawn yields a window that has had no answer and
 * Tabs a bare switch of three panels. Ticks and passed seconds stand for time, so an assertion
 * made without one between requires the effect to be immediate.
 */
using System.Globalization;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Scores;
using Jorvat.Scenes.Ui;
using Jorvat.Tests.Backend;
using Jorvat.Tests.Engine;

namespace Jorvat.Tests.Scores;

/// <summary>The window before answers that the real backend would not give.</summary>
public sealed class ScoresWindowTests
{
    const string InfoPath = "/tournament/info";

    [Fact]
    public void Faulty_rows_are_left_out_and_uncovered_tabs_hidden() =>
        ScriptedBackend.Run(() =>
        {
            // Of the five country rows, 4 is no object, one has no id and one repeats id 5, so two
            // are left: id 5 in place 1 and the player, id 1, in place 2. The number 3 in place of
            // the month's lists must not spoil the week. City is covered by an answer but its list
            // is empty, so its tab is expected to be hidden too.
            var window = Receive(
                SignIn(),
                """
                {'month':3,'week':{'city':{'name':'UNKNOWN','leaderBoard':[]},
                'country':{'name':'DE','leaderBoard':[{'id':5},4,{'nickName':'x'},{'id':5},{'id':1,'nickName':'^cF00FAnn'}]}}}
                """
            );

            Assert.True(window.IsScoresReceived && window.SceneObject.IsActive);
            Assert.Equal(["country", "friends"], window.topSwitcher.panels.Where(p => !p.isHided).Select(p => p.key));
            var own = (ScoresItemPlayer)window.HighlightedItemByAreaByTime["week"]["country"]!;
            Assert.Equal(("2. ^cF00FAnn", 2), (own.nameLabel.PlainText, window.MyPlace));
            Assert.False(own.sprFlag.SceneObject.IsActive);

            // The name is stored before the event is sent, since the row takes it over while the
            // event is handled: the label is read straight afterwards, with no tick between. The
            // place in front of the name must survive the change.
            ProfileInfo.PlayerName = "Anna";
            Dispatcher.Send(EventId.NickNameChanged);
            Assert.Equal("2. Anna", own.nameLabel.PlainText);
        });

    /// <summary>
    /// Unlike a faulty row, an area that is a number makes the whole answer unusable, even though
    /// the city list beside it is well formed. The window stays hidden and exactly one error is
    /// logged.
    /// </summary>
    [Fact]
    public void An_answer_with_an_area_that_is_none_leaves_the_window_hidden() =>
        ScriptedBackend.Run(() =>
        {
            var window = Receive(SignIn(), "{'week':{'city':{'leaderBoard':[]},'world':7}}");
            Assert.False(window.IsScoresReceived || window.SceneObject.IsActive);
            Assert.Contains("Data is null", Assert.Single(Isolated.TakeErrors()));
        });

    [Fact]
    public void A_list_without_clans_offers_to_start_one_also_when_it_is_laid_out_again() =>
        ScriptedBackend.Run(() =>
        {
            GameData.accountManagementMinLevel = 0;
            var window = Receive(SignIn(), "{'week':{'clans':{'leaderBoard':[]}}}");
            // Asks for the scores a second time, so that the empty clan list is laid out again.
            // One child in the content afterwards means that the second layout did not put another
            // offer beside the first.
            ScoresManager.Instance!.SaveScoresToServer();
            Isolated.Tick(30);
            Assert.Single(window.scrollableArea.Content.Children);
        });

    [Fact]
    public void A_clan_stands_in_its_list_as_soon_as_it_is_founded() =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            var window = Receive(rig, "{'week':{'clans':{'leaderBoard':[]}}}");
            Assert.True(window.emptyNote!.IsActive);
            // The new answer has to be scripted before the clan is set, because setting the clan
            // is what makes the window ask again; nothing else in the test does. The row's id 7
            // equals the clan's id, which is how the row comes to be highlighted.
            rig.Answer(
                "/statistics/setScore",
                "{'status':1,'stats':{'week':{'clans':{'leaderBoard':[{'id':7,'name':'Foxes'}]}}}}"
            );
            ProfileInfo.Clan = new() { Id = 7 };
            Isolated.Tick(30);
            Assert.False(window.emptyNote.IsActive);
            Assert.NotNull(window.HighlightedItemByAreaByTime["week"]["clans"]);
        });

    /// <summary>
    /// Places up to 5 count as leading. With world 6 and country 9 both pages qualify and world
    /// wins, although the answer names country first; with world 5 the choice falls to country.
    /// When he leads on both, the all-time world page opens, even though he is first there as well.
    /// </summary>
    [Theory]
    [InlineData(6, 9, "week_world"), InlineData(5, 9, "week_country"), InlineData(5, 5, "allTime_world")]
    public void The_first_page_on_which_the_player_is_no_leader_opens(int world, int country, string expected) =>
        ScriptedBackend.Run(() =>
        {
            var window = Receive(
                SignIn(),
                $"{{'week':{{'country':{At(country)},'world':{At(world)}}},'allTime':{{'world':{At(1)}}}}}"
            );
            Assert.Equal($"Content_{expected}", window.scrollableArea.Content.Name);

            static string At(int place) => $"{{'leaderBoard':[{{'id':1,'place':{place}}}]}}";
        });

    [Fact]
    public void It_shows_again_only_when_all_who_hid_it_have_asked() =>
        ScriptedBackend.Run(() =>
        {
            var window = Receive(SignIn(), "{}");
            (string Sender, bool Show)[] requests =
            [
                ("a", false),
                ("b", false),
                ("a", false),
                ("c", true),
                ("a", true),
                ("b", true),
            ];
            // The query is lazy: the requests are sent one by one when ToArray runs, and each
            // state is read right after its own request. Going through it a second time would send
            // them all again.
            var shown = requests.Select(request =>
            {
                ChangeElementStateRequestInfo info = new(request.Sender, typeof(ScoresController), request.Show);
                Dispatcher.Send(EventId.ChangeElementStateRequest, new EventInfo_U(info));
                return window.SceneObject.IsActive;
            });
            Assert.Equal([false, false, false, false, false, true], shown.ToArray());
        });

    [Fact]
    public void The_end_of_the_week_is_asked_for_once_at_a_time_and_with_pauses() =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            TournamentCountdown countdown = new();
            // With an end time of 0 there is nothing to count down to, so the countdown has to ask
            // the server. The first request is dropped to see that it tries again.
            GameData.weeklyTournamentEndTime = 0;
            rig.Drop(InfoPath);
            rig.Answer(InfoPath, "{'status':1,'endTime':5}");
            List<int> asked = [];
            for (var second = 1; second <= 100; second++)
            {
                // Reads the time left twice within the same second: both reads must agree, and the
                // second must not start a request of its own. After 25 seconds, or 50 reads, a
                // single call has gone out.
                Assert.Equal(countdown.SecondsLeft(), countdown.SecondsLeft());
                Isolated.Pass(1);
                if (second % 25 == 0)
                    asked.Add(rig.Calls(InfoPath).Length);
            }
            // The counts are taken after 25, 50, 75 and 100 seconds. They rise by one at a time
            // and then stay at 3.
            Assert.Equal([1, 2, 3, 3], asked);
            Assert.True(countdown.SecondsLeft() > 0);
        });

    [Fact]
    public void The_awards_follow_the_options_and_leave_out_faulty_entries() =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            Assert.Equal(4, WeeklyAwardsInfo.AwardsOf("WORLD")!.Count);
            // The awards were already read once from the former options, so the reads below also
            // show that no earlier result is kept. Of the clan entries, only the one for place 2
            // is usable: the others have place 0, no price, no object at all or an unknown
            // currency. "SILVER" passes because case is ignored, and an area without entries gets
            // no key.
            GameData.tournamentAwardsJSONPrefs = new(
                ScriptedBackend.Tree(
                    """
                    {'world':[],'clans':[{'place':0,'price':{'currency':'gold'}},{'place':1},7,
                    {'place':1,'price':{'currency':'lead'}},{'place':2,'price':{'currency':'SILVER','value':9}}]}
                    """
                )
            );
            Assert.Equal([WeeklyAwardsArea.Clans], WeeklyAwardsInfo.WeeklyAwards.Keys);
            Assert.Equal(9, Assert.Single(WeeklyAwardsInfo.AwardsOf("clans")!).Award.value);
            // Enum.TryParse takes digits for a value, so a key such as "3" needs to be turned away
            // separately.
            Assert.Null(WeeklyAwardsInfo.WeeklyAwardAreaFromKey("3"));
        });

    [Theory]
    [InlineData("world", "city"), InlineData("clans", "city"), InlineData("city", "clans")]
    [InlineData("city clans friends", "region")]
    public void Hiding_a_panel_moves_the_switch_only_if_it_was_current(string hidden, string current) =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            var areas = Spawn().topSwitcher;
            // Fixes the starting point on which the cases rely. Hiding world or clans then leaves
            // city current, hiding city moves on to clans, and hiding city, clans and friends in
            // turn ends at region. The label has to follow each move.
            areas.switchTo("city");
            Array.ForEach(hidden.Split(' '), areas.hide);
            Assert.Equal(
                (current, $"lblScores{ScoresAreas.Capitalised(current)}"),
                (areas.CurrentPanel.key, areas.panelLabel.key)
            );
        });

    [Theory]
    [InlineData(false, "country world"), InlineData(true, "country region")]
    public void Swipes_turn_the_panels_and_a_tap_does_not(bool inverseSwipe, string expected) =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            var area = Kit.Scroller("Swipes", 400, 200, Axis.Horizontal, Kit.Group("Content"));
            area.ContentLength = 401;
            var tabs = Tabs(new() { button = Kit.Icon("dot").Pressable() });
            tabs.areaForSwipeControl = area;
            tabs.inverseSwipe = inverseSwipe;
            // Starts on country, which has world on one side and region on the other, so that a
            // turn in either direction can be told from none.
            tabs.initialPanelIndex = 1;
            Hand.Show(tabs.SceneObject.Holding(area));

            Hand.Do("0,0 down up");
            var afterTap = tabs.CurrentPanel.key;
            // Drags 200 units to the left. That leads back to world, or on to region if the swipe
            // is inverted.
            Hand.Do("100,0 down 0,0 -100,0 up");
            Assert.Equal(expected, $"{afterTap} {tabs.CurrentPanel.key}");
        });

    [Fact]
    public void A_button_at_the_end_is_greyed_out_or_hidden_and_a_plain_label_stands_as_it_is() =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            var back = Kit.Button("btnBack", caption: "lblScoresWeek").Activatable();
            // The back button comes with a script that can grey it out, whereas the next button
            // made by Tabs has none and is hidden at the end instead. State therefore reads
            // Activated for one and IsActive for the other.
            var tabs = Tabs(new() { button = back.Item, activatedScript = back });
            Hand.Show(tabs.SceneObject.Holding(back));
            // Sets the text of a panel that is not current, so the label still says "World" until
            // the switch reaches region. The later change to "There" hits the current panel and
            // must show at once. Neither text is a locale key, and both are displayed as they are.
            tabs.SetLabelForKey("region", "Here");
            Assert.Equal((false, true, "World"), State());

            tabs.switchTo("region");
            Assert.Equal((true, false, "Here"), State());
            tabs.SetLabelForKey("region", "There");
            Assert.Equal((true, false, "There"), State());

            (bool HasBack, bool HasNext, string Label) State() =>
                (
                    back.Activated,
                    tabs.buttonNext.button.SceneObject.IsActive,
                    tabs.panelLabel.SceneObject.Require<Label>().Text
                );
        });

    /// <summary>Each climb is "area old new rows-below-the-own".</summary>
    [Theory]
    [InlineData("world 10 7 1, country 4 2 1", "", "country world")]
    [InlineData("world 10 7 1, country 4 2 1", "world", "world country")]
    [InlineData("world 10 1 0, country 300 299 1", "", "country world#")]
    [InlineData("world 4 2 1, country 10 5 1, city 2 1 0", "", "country city#")]
    [InlineData("world 4 4 1, country 4 5 1, clans 9 1 1", "", "")]
    public void Climbs_are_ranked_by_kind_and_size(string climbs, string preferred, string expected) =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            string[][] cases = [.. climbs.Split(", ").Select(climb => climb.Split(' '))];
            // The player's own row comes first. A fourth number of 1 puts a row below it, which
            // the place-changing animation needs; without one the climb is replayed in another
            // way, marked "#" in the expected text.
            var lists = cases.Select(c => $"'{c[0]}':{{'leaderBoard':[{{'id':1}}{(c[3] == "1" ? ",{'id':2}" : "")}]}}");
            var deltas = cases.Select(c => new LeaderboardDelta(
                "week",
                c[0],
                new(int.Parse(c[1], CultureInfo.InvariantCulture), 100),
                new(int.Parse(c[2], CultureInfo.InvariantCulture), 200)
            ));

            var data = ScriptedBackend.Tree($"{{'week':{{{string.Join(',', lists)}}}}}");
            var ranked = ScoresAnimationManager
                .GetDeltasToShow(deltas, data, null, ("week", preferred))
                .Select(delta => delta.area + (delta.animation == LeaderboardDelta.Animation.ChangePlace ? "" : "#"));
            // Climbs that change places come before the others: country from 300 to 299 beats
            // world from 10 to 1 with nobody below. Size is not the number of places gained, as 4
            // to 2 beats 10 to 7. The preferred page goes first, and an unchanged or worse place
            // is not shown.
            Assert.Equal(expected, string.Join(' ', ranked));
        });

    [Theory]
    [InlineData(4, 5, "1 2 3 4 5* 6", "1 2* 3 4 5 6"), InlineData(2, 9, "1 2 3 9*", "1 2* 3 4")]
    [InlineData(0, 9, "1 9*", "1 2*")]
    public void A_replay_leads_from_the_old_order_to_the_new(int below, int oldPlace, string before, string after) =>
        ScriptedBackend.Run(() =>
        {
            SignIn();
            Spawn();
            var replay = ClimbPage.Window();
            replay.SceneObject.Spawn();
            // The list holds the new order, with the player (id 1) in place 2 and "below" more
            // rows after him. An old place beyond the list, such as 9 among four rows, puts him at
            // the bottom under that number before the replay starts.
            var rows = Enumerable
                .Range(1, 2 + below)
                .Select(place => $"{{'id':{(place == 2 ? 1 : 10 + place)},'score':900}}");
            var data = ScriptedBackend.Tree($"{{'week':{{'world':{{'leaderBoard':[{string.Join(',', rows)}]}}}}}}");
            var kind =
                below > 0 ? LeaderboardDelta.Animation.ChangePlace : LeaderboardDelta.Animation.TransitionNumbers;

            Assert.True(replay.Init(data, null, new("week", "world", new(oldPlace, 100), new(2, 900), kind)));
            replay.Show();
            Assert.Equal((before, false), (Order(), replay.btnOk.Activated));
            // Passes enough time for the replay to end, which takes longer when only numbers run.
            // The OK button stays off until then, and afterwards the scores and row sizes must
            // have reached their final values.
            Isolated.Pass(below > 0 ? 4.6 : 7.6);
            Assert.Equal((after, true), (Order(), replay.btnOk.Activated));
            Assert.All(
                Rows(),
                row => Assert.Equal((900, 1.0), (row.Score, Math.Round(row.SceneObject.LocalScale.X, 3)))
            );

            // Nobody is logged in to a network.
            replay.SharePlaceIncrease();
            // The share button is off while the attempt runs and must come back after it has
            // failed, or the player could not try again.
            Assert.False(replay.btnShare.Activated);
            Isolated.Tick(2);
            Assert.True(replay.btnShare.Activated);

            // Sorts by height, top first, so that Order tells what is seen on the screen and not
            // how the rows are nested.
            IEnumerable<ScoresItem> Rows() =>
                replay.SceneObject.GetAllBelow<ScoresItem>().OrderByDescending(row => row.SceneObject.LocalPosition.Y);

            string Order() =>
                string.Join(' ', Rows().Select(row => $"{row.Place}{(row.IsHighlightedItem ? "*" : "")}"));
        });

    static ScriptedBackend SignIn()
    {
        SceneObject.Create("Routines").Add<RoutineHelper>();
        return new ScriptedBackend().SignIn();
    }

    static PanelSwitch Tabs(PanelSwitch.PanelButton previous) =>
        Kit.Group(
                "Tabs",
                Kit.Label("lblScoresWeek").As(out var label),
                Kit.Icon("dot").At(500, 0).Pressable().As(out var next)
            )
            .Add(
                new PanelSwitch
                {
                    panels =
                    [
                        .. new[] { "world", "country", "region" }.Select(key => new PanelSwitch.PanelOpts
                        {
                            key = key,
                            localeLabelKey = $"lblScores{ScoresAreas.Capitalised(key)}",
                        }),
                    ],
                    panelLabel = label.Agent(),
                    buttonPrevious = previous,
                    buttonNext = new() { button = next },
                }
            );

    static SceneObject Draft() => ScoresWindow.Build(ScoresMenus.ForPlayers(), ScoresMenus.ForClans()).SceneObject;

    static ScoresController Spawn() => Draft().Spawn().Require<ScoresController>();

    /// <summary>
    /// Puts the stats into the answer as plain text, so a test can pass faulty ones. The answer
    /// must be scripted before the event is sent, and the 30 ticks let the request and the building
    /// of the window finish. The controller is returned even if the window has stayed hidden.
    /// </summary>
    static ScoresController Receive(ScriptedBackend rig, string stats)
    {
        rig.Answer("/statistics/setScore", $"{{'status':1,'stats':{stats}}}");
        SceneObject
            .Create("Manager")
            .Add(new ScoresManager { scoresTemplate = new(Draft), templateContainer = SceneObject.Create("Place") });
        Dispatcher.Send(EventId.AfterHangarInit);
        Isolated.Tick(30);
        return ScoresController.Instance!;
    }
}
