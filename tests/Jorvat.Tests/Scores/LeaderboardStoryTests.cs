/*
 * Plays through the leaderboards as a user would, with one or two clients on a testbed whose
 * backend can be edited and whose clock can be skipped. Player 1 is the one whose lists are read.
 * The scripts click through areas and periods, replay a climb after a battle, and let weeks end
 * with the server off, the game running or the lists still on their way. Changes on the backend
 * are mostly followed by a restart or a return to the hangar, which makes the client fetch them.
 * AssertFits checks the layout of the screen reached at that point.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using Jorvat.Server;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;
using Jorvat.Tests.SocialNetworks;

namespace Jorvat.Tests.Scores;

/// <summary>The leaderboards in the running game, by clicks.</summary>
public sealed class LeaderboardStoryTests
{
    /// <summary>
    /// Being on the main menu is not enough, because the scores arrive later. The last second lets
    /// the window settle.
    /// </summary>
    const string UntilLists = "until page MainMenu until ScoresController.Instance.IsScoresReceived wait 1";

    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void Every_list_and_menu_fits_and_leads_where_it_says(string locale)
    {
        using var bed = new Testbed();
        var ann = bed.Join(new() { Locale = locale }).Play("until page MainMenu");
        var bob = bed.Join(new() { Locale = locale }).Play("until page MainMenu");
        var database = bed.Backend.Database;
        // Only player 2 belongs to the clan, so player 1 can later ask to join it. Player 2 also
        // gets 100 more experience than player 1, a long name and VIP status.
        var clan = database.AddClan("^cF00FHedgehogs", "", "ClanEmblem3");
        database.AddMember(clan, 2);
        bed.Backend.Edit(1, player => player.AddExperience(3000));
        bed.Backend.Edit(
            2,
            player =>
            {
                player.NickName = "WWWMarshalKatya";
                player.VipUntil = int.MaxValue;
            }
        );
        bed.Backend.Edit(2, player => player.AddExperience(3100));
        // The edits were made while the client was running, and the restart loads them. The window
        // starts folded, so its arrows cannot be pressed yet.
        ann.Restart().Play(UntilLists);
        Assert.False(ann.CanPress("btnNextArea"));
        AssertFits(ann, "folded");

        ann.Play("click btnScores wait 0.5");
        // Each round starts on the weekly list of an area, opens the prizes, looks at the all-time
        // list, which has no prizes, goes back to the week and moves on. After three rounds the
        // window therefore stands on the friends.
        foreach (var area in (string[])["world", "country", "clans"])
        {
            var own = area == "clans" ? $"Row_{clan}" : "Row_1";
            Assert.True(ann.CanPress(own) && ann.Sees($"Content_week_{area}") && ann.Sees("btnWeeklyAwards"), area);
            AssertFits(ann, area);
            AssertFits(ann.Play("click btnWeeklyAwards until page WeeklyAwardsInfo"), $"prizes_{area}");
            ann.Play("click btnOk until page MainMenu click btnNextPeriod wait 0.1");
            Assert.True(ann.Sees($"Content_allTime_{area}") && !ann.Sees("btnWeeklyAwards"), area);
            AssertFits(ann, $"all_{area}");
            ann.Play("click btnPreviousPeriod click btnNextArea wait 0.1");
        }
        // Friends have neither periods nor prizes, but the player's own row is there.
        Assert.Equal((true, false, false), (ann.CanPress("Row_1"), ann.Sees("Periods"), ann.Sees("btnWeeklyAwards")));

        ann.Play("click btnPreviousArea");
        Assert.StartsWith("1. ^cF00FHedgehogs|", ann.Reads($"Row_{clan}"));
        AssertFits(ann.Play($"click Row_{clan}"), "clan_menu");
        // Opening the clan's page and then the one for creating a clan must leave a way back to
        // the same row. Joining asks for confirmation first.
        ann.Play($"click ClanInfo click btnCreateClan click Row_{clan} click ClanJoin until MessageBox.IsShown");
        // While the question is open, the score window must be out of the way. It returns once the
        // answers are given.
        Assert.Equal((2, false), (ann.OpenedPages.Count, ann.Sees("ScoresBox")));
        ann.Play("click btnYes wait 1 click btnOk until shown ScoresBox");
        Assert.Equal(1, Assert.Single(database.PendingClanRequests(clan)).Player);

        // Two steps back from the clans lead to the world list, where player 2 is found.
        AssertFits(ann.Play("click btnPreviousArea click btnPreviousArea wait 0.1 click Row_2"), "menu");
        ann.Play("click ScoresPlayerMenu/AddRemoveFriends until MessageBox.IsShown click btnOk wait 0.5 click Row_2");
        // The request has been sent but not accepted. The menu already offers to remove the
        // friend, while messages remain unavailable.
        Assert.Equal((true, false), (ann.Sees("lblRemoveFromFriends"), ann.Sees("ScoresPlayerMenu/SendMessage")));
        AssertFits(ann.Play("click ScoresPlayerMenu/PlayerInfo until page PlayerInfo"), "card");
        // This row belongs to a bot, as its card shows further down. Bots can be looked at but
        // neither befriended nor written to.
        ann.Play("click btnClosePlayerInfo scroll Row_1000000001 click Row_1000000001");
        Assert.False(ann.Sees("ScoresPlayerMenu/AddRemoveFriends") || ann.Sees("ScoresPlayerMenu/SendMessage"));
        // Escape must close just the menu and leave the list usable.
        ann.Play("hold Escape 0.1 wait 0.1");
        Assert.Equal((false, true), (ann.Sees("ScoresPlayerMenu/PlayerInfo"), ann.CanPress("Row_1000000001")));
        ann.Play("click Row_1000000001");
        ann.Play("click ScoresPlayerMenu/PlayerInfo until page PlayerInfo");
        Assert.EndsWith("[bot]", ann.Reads("Nickname"));
        Assert.False(ann.Sees("btnFriend"));

        // Player 2 accepts, which unlocks the message entry used at the end of this test. Three
        // steps forward lead from the world list to the friends.
        bob.Do(() => FriendsManager.AcceptFriendshipRequest(1));
        ann.Play("click btnClosePlayerInfo click btnNextArea click btnNextArea click btnNextArea");
        Assert.Contains("WWWMarshalKatya", ann.Play("until shown Row_2 wait 0.2").Reads("Row_2"));
        Assert.True(ann.CanPress("Row_1") && ann.Sees("Content_friends"));
        AssertFits(ann, "friends");
        // The bottom edge is converted from pixels to interface units, so both heights must give
        // the same value to within one unit.
        foreach (var height in (int[])[960, 720])
        {
            ann.Do(() => Screen.Resize(1280, height, false));
            var bottom = ann.Play("wait 0.1").Get(() => Window.mainLayout.ScreenRect.Bottom / UiCamera.PixelsPerUnit);
            Assert.Equal(HangarFrame.SideWindowBottom, bottom, 1f);
        }
        // Pulling out the side panel hides the window, and pulling it back in restores it.
        Assert.False(ann.Play("click btnPullPanel wait 1").Sees("ScoresBox"));
        Assert.True(ann.Play("click btnPullPanel wait 1").CanPress("Row_1"));

        // Leaving the friends' page renews them.
        ann.Play("click btnPreviousArea wait 0.5 click btnNextArea click Row_2 click ScoresPlayerMenu/SendMessage");
        Assert.True(ann.Play("until page Chat wait 0.5").Get(() => ChatManager.ShowsFriends));
    }

    [Fact]
    public void A_climb_is_replayed_and_a_week_that_ends_while_the_server_is_off_pays_once()
    {
        using var folder = new ScratchFolder();
        // The data goes to a folder of its own, so that it outlives the stop and start of the
        // server further down.
        using var bed = new Testbed(server: settings => settings with { DataFolder = folder.Path });
        var ann = bed.Join().Play($"{UntilLists} click btnScores wait 0.5");
        Assert.StartsWith("31. Tanker1|0", ann.Reads("Row_1"));
        Assert.Matches(@"Prizes in \dd \d+h", ann.Reads("btnWeeklyAwards"));

        ComeBackWith(bed, ann, experience: 5500).Play("until page ScoresAnimation wait 0.1");
        // Read early in the replay: the row shows the places to be gained, but the score is still
        // 0. Neither the button nor the row may react until the climb is over.
        var before = ann.Reads("Climb/Row_1");
        Assert.False(ann.CanPress("btnOk") || ann.CanPress("Row_1"));
        Assert.Matches(@"^\d+\. Tanker1\|\+\d+\|0$", before);
        AssertFits(ann.Play("wait 2"), "climbing");
        ann.Play("wait 2.6");
        Assert.True(ann.CanPress("btnOk"));
        // At the end the places must rise from top to bottom, and the next check adds that none
        // occurs twice.
        Assert.Equal(ListedPlaces(ann).Order(), ListedPlaces(ann));
        Assert.Equal(ListedPlaces(ann).Distinct(), ListedPlaces(ann));
        AssertFits(ann, "climbed");
        ann.Play("click Climb/Row_1 click Climb/PlayerInfo until page PlayerInfo click btnClosePlayerInfo");
        ann.Play("click btnOk until page MainMenu wait 5");
        Assert.True(ann.CanPress("Row_1"));

        bed.Backend.Edit(1, player => player.AddExperience(60_000));
        // The purse is noted before the week ends. The client has quit and the server is stopped
        // while seven days pass, so the payment must be made when the server starts again.
        var (gold, silver) = Purse(bed);
        ann.Quit();
        bed.StopServer();
        bed.Skip(TimeSpan.FromDays(7));
        bed.StartServer();
        ann.Restart();
        // The two prizes come one by one, first the world's and then the country's. The first
        // letter of the heading is enough to tell them apart in a failed check.
        foreach (var heading in (string[])["World ranking", "Country ranking\nUnited States"])
        {
            ann.Play("follow WeeklyAwards");
            Assert.Contains($"{heading}|1st place|", ann.Reads("WeeklyAwards"));
            AssertFits(ann, $"award_{heading[0]}");
            ann.Play("click btnAwardOk");
        }
        ann.Play($"go home {UntilLists}");
        Assert.StartsWith("31. Tanker1|0", ann.Reads("Row_1"));
        var paid = Purse(bed);
        // The world prize is exactly 40 gold. The country prize is 4,000 silver, and the range
        // leaves room for other income but not for a second payment, which would bring at least
        // 8,000.
        Assert.Equal(gold + 40, paid.Gold);
        Assert.InRange(paid.Silver - silver, 4000, 7999);

        // The second week ends with the game running, and without a score it pays nothing.
        bed.Skip(TimeSpan.FromDays(7));
        ann.Play("wait 3");
        // The end of the week must lead to exactly one request for the new tournament, after which
        // the end time lies in the future again.
        Assert.Single(ann.Web.Calls, "/tournament/info");
        Assert.True(ann.Get(() => GameData.weeklyTournamentEndTime > GameData.CorrectedCurrentTimeStamp));
        ann.Restart().Play("until scene Hangar wait 5");
        Assert.False(ann.Get(() => GUIPager.QueueContainsPage("WeeklyAwards")) || ann.Sees("WeeklyAwards/Award"));
        Assert.Equal(paid, Purse(bed));
    }

    [Fact]
    public void An_award_that_arrives_in_the_middle_of_a_visit_is_shown_at_once()
    {
        using var bed = new Testbed();
        var ann = bed.Join().Play($"{UntilLists} click btnScores");
        bed.Backend.Edit(1, player => player.AddExperience(60_000));
        ann.Restart().Play($"{UntilLists} wait 2 go home wait 1");
        // The switchers are set directly, so the test does not depend on the area and period the
        // window shows after the restart.
        ann.Do(() =>
        {
            Window.leftSwitcher.switchTo("week");
            Window.topSwitcher.switchTo("world");
        });
        Assert.StartsWith("1. Tanker1|60", ann.Play("wait 0.1").Reads("Row_1"));
        // The week ends while the client is in the hangar, without a restart. The world award must
        // appear by itself, and closing it brings up the one for the country.
        bed.Skip(TimeSpan.FromDays(7));
        ann.Play("wait 2 follow WeeklyAwards");
        Assert.Contains("World ranking|1st place|40", ann.Reads("WeeklyAwards"));
        Assert.Contains(
            "United States|1st place|4,000",
            ann.Play("wait 1 hold Escape 0.1 follow WeeklyAwards").Reads("WeeklyAwards")
        );
        ann.Play("wait 1 hold Escape 0.1 until page MainMenu wait 2");
        Assert.StartsWith("31. Tanker1|0", ann.Reads("Row_1"));

        // The next week ends while its lists are on their way.
        var left = ann.Get(() => GameData.weeklyTournamentEndTime - GameData.CorrectedCurrentTimeStamp);
        // Leaves 15 seconds of the week. The answer to the score request is then held back for 15
        // seconds after the hangar appears, so it belongs to the old week when it is released. The
        // score must be 0 and not the 60,000 just earned.
        bed.Skip(TimeSpan.FromSeconds(left - 15));
        bed.Backend.Edit(1, player => player.AddExperience(60_000));
        var lists = ann.Web.Hold("/statistics/setScore");
        ann.Restart().Play("until scene Hangar wait 15");
        lists.Release();
        ann.Until(() => Window.IsScoresReceived);
        Assert.Equal(0, ann.Play("wait 3").Get(() => Window.HighlightedItemByAreaByTime["week"]["world"]!.Score));

        // Lists that are lost on their way stay away for that visit.
        var isLost = false;
        // The assignment in the condition makes this true only once, so just the first answer is
        // lost. A second request would succeed, and the check after 45 seconds would notice it.
        ann.Web.LosesAnswer = path => path is "/statistics/setScore" && !isLost && (isLost = true);
        ann.Restart().Play("until scene Hangar wait 45");
        Assert.Equal((true, false), (isLost, ann.Get(() => Window.IsScoresReceived)));
    }

    [Fact]
    public void On_a_social_network_the_prizes_are_shared_and_friends_invited()
    {
        // Needs a logged-in network user, since sharing and inviting go through the network. After
        // the post, the share button must be usable again.
        using var rig = new NetworkRig().LogIn();
        var ann = rig.Client.Play($"go home {UntilLists} click btnScores wait 0.5 click btnWeeklyAwards wait 0.2");
        AssertFits(ann, "share");
        ann.Play("click btnShare wait 10");
        Assert.Contains("Jorvat!", rig.Wall());
        Assert.True(ann.CanPress("btnShare"));
        ann.Play("click btnOk click btnNextArea click btnNextArea click btnNextArea wait 0.5");
        AssertFits(ann, "invite");
        ann.Play("click btnInviteMore until shown btnInvitationOk");
    }

    [Fact]
    public void The_tutorials_hide_the_window_while_they_point_the_way()
    {
        using var bed = new Testbed();
        var ann = bed.Join(new() { Player = PlayerPreset.Newcomer })
            .Play("follow tutorialMessageKey_86 skip lessons follow btnToBattle wait 4");
        // The lists have arrived but the window's object is switched off, so it is hidden by the
        // tutorial and not for want of data.
        Assert.Equal((true, false), ann.Get(() => (Window.IsScoresReceived, Window.SceneObject.IsActive)));
    }

    /// <summary>
    /// Looked up anew on each use, because a restart can replace the controller. Use it only inside
    /// the functions handed to a client.
    /// </summary>
    static ScoresController Window => ScoresController.Instance!;

    static (int Gold, int Silver) Purse(Testbed bed) => (bed.Backend.Read(1).Gold, bed.Backend.Read(1).Silver);

    /// <summary>
    /// The experience is added during the battle, so the score the client last saw is lower than
    /// the one it finds on its return. That difference is what brings up the replay.
    /// </summary>
    static GameClient ComeBackWith(Testbed bed, GameClient client, int experience)
    {
        client.Play("battle 701 Team");
        bed.Backend.Edit(1, player => player.AddExperience(experience));
        return client.Play("hold Escape 0.1 wait 0.5 click btnExitToHangar follow ScoresAnimation");
    }

    /// <summary>As they stand in the replay, from top to bottom.</summary>
    static int[] ListedPlaces(GameClient client) =>
        client.Get(() =>
            Stage
                .FindAll<ScoresAnimationController>()
                .Single()
                .SceneObject.GetAllBelow<ScoresItem>()
                .OrderByDescending(row => row.SceneObject.LocalPosition.Y)
                .Select(row => row.Place)
                .ToArray()
        );

    /// <summary>
    /// The name of the screen stands on both sides of the comparison, so a failure says where it
    /// happened. The same problem at several sizes is listed once.
    /// </summary>
    static void AssertFits(GameClient client, string what) =>
        Assert.Equal((what, ""), (what, string.Join('\n', ScreenChecks.AtEverySize(client).Distinct())));
}
