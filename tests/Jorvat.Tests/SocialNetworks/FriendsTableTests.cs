/*
 * Checks how the backend's answers become the table in FriendsManager and the friends page of the
 * scores window, and what friend requests send. Load scripts an answer and asks for an update, but
 * the result arrives only with the ticks that follow. SignIn has to come first, as it sets up the
 * routine helper and the signed-in player.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Scores;
using Jorvat.Tests.Backend;

namespace Jorvat.Tests.SocialNetworks;

public sealed class FriendsTableTests
{
    const string ListPath = "/statistics/friends";

    /// <summary>
    /// In a sound answer the later of two entries with the same id wins, a missing status counts as
    /// 0, and an item that is no object is skipped. An empty list clears the table, but a status
    /// other than 1 or a missing list leaves friend 9 in place.
    /// </summary>
    [Theory]
    [InlineData("{'status':1,'stats':[{'id':5,'status':1},{'id':6},{'id':5,'status':2},7]}", "5:2 6:0")]
    [InlineData("{'status':1,'stats':[]}", "")]
    [InlineData("{'status':2,'stats':[]}", "9:1"), InlineData("{'status':1}", "9:1"), InlineData("{'status':0}", "9:1")]
    public void Only_a_sound_answer_replaces_the_table(string answer, string expected) =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            Load(rig, "{'status':1,'stats':[{'id':9,'status':1}]}");
            Load(rig, answer);
            Isolated.Tick(3);

            var entries = FriendsManager.Friends.Values.Select(friend => $"{friend.Id}:{(int)friend.Status}");
            Assert.Equal(expected, string.Join(' ', entries));
        });

    [Fact]
    public void Answers_fill_the_page_one_after_another_and_survive_its_loss() =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            var window = ScoresWindow.Build(ScoresMenus.ForPlayers(), ScoresMenus.ForClans()).SceneObject.Spawn();
            window.IsActive = false;
            var page = ScoresController.Instance!.friendsScores;
            var filled = "";
            page.Listen(
                EventId.FriendsScoresHighlightedItemsReady,
                () => filled += $"[{string.Concat(page.PageItems.Keys)}]"
            );
            var heard = ScriptedBackend.Hear(EventId.FriendsScoresHighlightedItemsReady);

            // The second answer comes before the first has been shown. The page still fills with
            // 1, 9 and 2 in the order of the answer, without the entry that has no id, and only
            // then with 3.
            Load(
                rig,
                "{'status':1,'stats':[{'id':1,'status':1},{'id':9,'status':2},{'status':1},{'id':2,'status':1}]}"
            );
            Load(rig, "{'status':1,'stats':[{'id':3,'status':1}]}");
            Isolated.Tick(10);
            Assert.Equal(("[192][3]", 2), (filled, heard.Count));

            Load(
                rig,
                "{'status':1,'stats':[{'id':4,'status':1},{'id':5,'status':1},{'id':6,'status':1},{'id':7,'status':1}]}"
            );
            Isolated.Tick(2);
            // Destroyed while the page is being filled: that round must not announce itself any
            // more, so the count stays at 2, yet the table goes on taking answers.
            window.Destroy();
            Load(rig, "{'status':1,'stats':[{'id':8}]}");
            Isolated.Tick(10);
            Assert.Equal((8, 2), (FriendsManager.Friends.Keys.Single(), heard.Count));
        });

    [Fact]
    public void Requests_name_the_friends_on_the_network_after_their_own_fields() =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            SceneObject.Create("Social").Add<SocialSettings>();
            FriendsManager.GetSocialFriends();
            SocialHubTests.Adopt(SocialPlatform.Vkontakte);
            FriendsManager.GetSocialFriends();
            // A request to oneself is not sent, which is why a single call is expected below.
            FriendsManager.AddToFriends(new() { Id = ProfileInfo.profileId });
            FriendsManager.AddToFriends(new() { Id = 99 });
            Isolated.Tick(3);

            Assert.Equal([null, "vkontakte"], rig.Calls(ListPath).Select(form => form["social"]));
            var sent = Assert.Single(rig.Calls("/player/addFriend"));
            Assert.Equal(["playerId", "friends", "social"], sent.AllKeys.Take(3));
            // The adopted network's friends travel as one field of JSON text, with their ids as
            // strings.
            Assert.Equal("""["77","78"]""", sent["friends"]);
            Assert.Equal("Info: The friend request did not go through.", ScriptedBackend.TakeBox());
        });

    [Fact]
    public void A_request_to_a_bot_fails_now_and_then_and_never_reaches_the_backend() =>
        ScriptedBackend.Run(() =>
        {
            var rig = SignIn();
            var sent = 0;
            var failed = 0;
            for (var i = 0; i < 300; i++)
                FriendsManager.AddToFriendsFake("Bot", () => sent++, () => failed++);
            Isolated.Pass(0.45);
            Assert.Equal(0, sent + failed);
            Isolated.Pass(0.6);

            Assert.Equal(300, sent + failed);
            // The outcome is random, so the bounds are wide: 5 to 15 percent of 300. All answers
            // come between 0.45 and 1.05 on the clock, none at once.
            Assert.InRange(failed, 15, 45);
            Assert.Empty(rig.Calls("/player/addFriend"));
        });

    static ScriptedBackend SignIn()
    {
        SceneObject.Create("Routines").Add<RoutineHelper>();
        return new ScriptedBackend().SignIn();
    }

    /// <summary>
    /// Does not tick, so two calls in a row leave two updates under way, each with its own answer.
    /// </summary>
    static void Load(ScriptedBackend rig, string answer)
    {
        rig.Answer(ListPath, answer);
        FriendsManager.ForceUpdateFriends();
    }
}
