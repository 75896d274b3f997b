/*
 * Drives the chat of one running client through clicks and typing, and checks what its player sees
 * and what the server has stored. Most tests call her Ann; she joins first and has id 1. The other
 * players have no game running: AddFriend registers an account for them, and Store and the
 * database calls put their messages and requests straight into storage. The client learns of these
 * only when it asks next, which is why a wait stands between such a change and its check.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Playtest;
using Jorvat.Server.Chat;
using Jorvat.Server.Players;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;
using static Jorvat.Tests.Chat.ChatMoves;
using FriendStatus = Jorvat.Server.Friends.FriendStatus;

namespace Jorvat.Tests.Chat;

public sealed class ChatPanelTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each case, so no friends or messages carry over from one to
    /// the next.
    /// </summary>
    readonly Testbed bed = new();

    static ChatController Panel => ChatManager.Instance!.chatController!;

    public void Dispose() => bed.Dispose();

    [Fact]
    public void Only_an_open_chat_polls()
    {
        var ann = bed.Join().Play("until page MainMenu wait 1");
        // The three steps build on one another and must run in this order: in the menu, with the
        // chat open, and after leaving it. Just the open chat asks, three times in 12 seconds.
        Assert.Equal(
            [0, 3, 0],
            ((string[])["wait 12", "click btnChat wait 12", "click btnBack wait 12"]).Select(Polls)
        );

        int Polls(string steps)
        {
            ann.Web.Calls.Clear();
            return ann.Play(steps).Web.Calls.Count(path => path == "/chat/getMessages");
        }
    }

    [Fact]
    public void The_main_menu_tells_who_is_calling_as_long_as_somebody_is_there()
    {
        var ann = bed.Join().Play("until page MainMenu wait 1");
        var bob = AddFriend("Bob");
        Store(RoomKeys.Pair(1, bob), bob, "Are you there?");
        Assert.Equal("Chat|!", ann.Play("wait 25").Reads("btnChat"));
        // A request that waits for an answer shows as a number, which takes the place of the "!"
        // for the unread message.
        bed.Backend.Database.SetStatus(AddFriend("Cat", isFriend: false), 1, FriendStatus.Pending, bed.Backend.Now);
        Assert.Equal("Chat|1", ann.Play("wait 25").Reads("btnChat"));

        // After 100 seconds without input the menu has stopped asking, so the next 100 must bring
        // no request. Moving the mouse then brings one within half a second.
        ann.Play("wait 100").Web.Calls.Clear();
        Assert.DoesNotContain("/chat/getFriendsMessages", ann.Play("wait 100").Web.Calls);
        ann.Do(() => InputQueue.MoveMouse(new(9, 9)));
        Assert.Contains("/chat/getFriendsMessages", ann.Play("wait 0.5").Web.Calls);
    }

    [Fact]
    public void Every_answer_that_names_a_player_renews_him_wherever_he_stands()
    {
        var ann = bed.Join().Play("until page MainMenu");
        var bob = AddFriend("Bob");
        Change("Bob", experience: 0);
        Store(RoomKeys.Everyone, bob, "Old");
        Assert.Equal("Bob 1 Offline", ann.OpenChat("tabCountry").Play(Poll).Get(People));

        Change("Robert", experience: 1500);
        Store(RoomKeys.Everyone, bob, "New");
        // The row of the old message takes on the new name, level and state together with the new
        // one.
        Assert.Equal("Robert 4 Online|Robert 4 Online", ann.Play(Poll).Get(People));
        Assert.Equal("Robert 4 Online", ann.Play("click tabFriends wait 1").Get(People));
        bed.Skip(TimeSpan.FromMinutes(6));
        Assert.Equal("Robert 4 Offline", ann.Play(Poll).Get(People));

        // The None flag is masked out, so that just the state itself is printed.
        static string People() =>
            string.Join(
                '|',
                Panel
                    .currentChatPage!.GetChatItems()
                    .Select(item =>
                        $"{item.nameLabel.Text} {item.lblUserLevel.Text} "
                        + (item.avatar.playerStateVisualizer!.playerState & ~PlayerVisualState.None)
                    )
            );

        // Experience also decides when the player was last there: 0 puts it in the distant past,
        // which shows as offline, and anything else puts it at the present moment.
        void Change(string name, int experience) =>
            bed.Backend.Edit(
                bob,
                player =>
                {
                    player.NickName = name;
                    player.Experience = experience;
                    player.LastActive = experience == 0 ? 1 : bed.Backend.Now.Unix;
                }
            );
    }

    /// <summary>
    /// How much fits depends on the letter: of 200 pasted ones, 123 Latin or 74 Cyrillic letters
    /// stay.
    /// </summary>
    [Theory]
    [InlineData('a', 123), InlineData('я', 74)]
    public void A_long_paste_is_cut_and_a_lost_message_stays_in_the_line(char letter, int fitting)
    {
        var ann = bed.Join().OpenChat("tabCountry");
        ann.Do(() => Panel.messageInput.Text = new(letter, 200));
        // Here the request does not reach the server, so the text must stay in the input and no
        // message may appear in the room.
        ann.Web.LosesRequest = path => path == "/chat/setMessage";
        var kept = ann.Play("click btnSendMessage wait 1").Draft();
        Assert.Equal((new string(letter, fitting), ""), (kept, ann.Lines()));

        ann.Web.LosesRequest = _ => false;
        ann.Play("click btnSendMessage wait 1");
        Assert.Equal(("", $"{kept}|10 March 2026"), (ann.Draft(), ann.Lines()));

        // Here the server stores the message and only its answer is lost. To the player that looks
        // like a failure, so the text stays and is sent again, and it must still appear just once.
        ann.Web.LosesAnswer = path => path == "/chat/setMessage";
        ann.Do(() => Panel.messageInput.Text = "Once");
        ann.Play("click btnSendMessage wait 1");
        ann.Web.LosesAnswer = _ => false;
        ann.Play("click btnSendMessage wait 1");
        Assert.Equal(("", $"Once|{kept}|10 March 2026"), (ann.Draft(), ann.Lines()));
    }

    [Fact]
    public void An_answer_that_was_asked_for_earlier_stays_out_of_the_open_conversation()
    {
        var ann = bed.Join().Play("until page MainMenu");
        foreach (var friend in (int[])[AddFriend("Bob"), AddFriend("Cat")])
        foreach (var text in (string[])["Old", "New"])
            Store(RoomKeys.Pair(1, friend), friend, $"{text} {friend}");
        ann.OpenChat("tabFriends");

        // Three requests set off one after another, and friend 2 is opened last. What comes back
        // for the list of friends and for friend 3 must not end up in his conversation.
        ann.Do(() =>
        {
            ChatManager.Instance!.LoadFriendsMessages();
            Panel.OpenChatWithFriend(FriendsManager.Friends[3]);
            Panel.OpenChatWithFriend(FriendsManager.Friends[2]);
        });
        Assert.Equal("New 2|Old 2|10 March 2026", ann.Play("wait 0.2").Lines());

        Store(RoomKeys.Pair(1, 2), 2, "Newest");
        // Now the list and the open conversation both ask for the same new message, which must be
        // shown once.
        ann.Do(() =>
        {
            ChatManager.Instance!.LoadFriendsMessages();
            Panel.OpenChatWithFriend(FriendsManager.Friends[2]);
        });
        Assert.Equal("Newest|New 2|Old 2|10 March 2026", ann.Play("wait 0.2").Lines());
    }

    [Fact]
    public void A_captain_invites_a_friend_from_his_row_and_not_twice_at_once()
    {
        var ann = bed.Join().Play("until page MainMenu");
        AddFriend("Bob");
        Assert.False(ann.OpenChat("tabFriends").Play(Poll).CanPress("btnInviteToSquad"));

        // The chat leaves the room that was open last, as nobody has written there.
        ann.OpenChat("tabCountry");
        ann.Play(
            "click btnCloseChat click btnSquad until shown btnSquadAdd click btnSquadAdd wait 0.5 click btnSender"
        );
        Assert.Contains("Invite to squad", ann.Reads("ChatMenu"));
        Assert.Contains("Bob", ann.Play("click btnInviteToSquad").Answer());
        // An invitation locks the button for a while, and 16 seconds are enough to free it.
        Assert.False(ann.OpenChat("tabFriends").CanPress("btnInviteToSquad"));
        Assert.True(ann.Play("wait 16").CanPress("btnInviteToSquad"));
    }

    [Fact]
    public void A_friend_request_and_an_application_are_declined()
    {
        var ann = bed.Join().Play("until page MainMenu");
        var database = bed.Backend.Database;
        var cat = AddFriend("Cat");
        // AddFriend has made the two friends already, so that has to be undone before Cat can ask
        // for it.
        database.Separate(1, cat);
        database.SetStatus(cat, 1, FriendStatus.Pending, bed.Backend.Now);
        database.AddMember(database.AddClan("Hedgehogs", "", "ClanEmblem1"), 1);
        database.AddClanRequest(1, cat, bed.Backend.Now);
        // These changes were made behind the running client's back, so it starts again to load
        // them.
        ann.Restart();

        foreach (var (tab, what) in new[] { ("tabFriends", "friend request"), ("tabClan", "application") })
        {
            Assert.Equal("Chat|1", ann.Play("until page MainMenu wait 1").Reads("btnChat"));
            Assert.Equal(
                $"You have declined the {what} from Cat.",
                ann.OpenChat(tab).Play("click btnDecline").Answer()
            );
            Assert.False(ann.OpenChat(tab).CanPress("btnDecline"));
            ann.Play("click btnCloseChat");
        }
        Assert.Equal("Chat", ann.Play("wait 0.5").Reads("btnChat"));
        // The friend request stays on record as declined, while the refused application leaves Cat
        // without a clan.
        Assert.Equal((FriendStatus.Declined, null), (database.StatusOf(cat, 1), database.ClanIdOf(cat)));
    }

    [Theory]
    [InlineData("Everyone", "Общий чат"), InlineData("Tavern", "Tavern")]
    public void The_public_room_is_named_in_the_players_language_or_by_its_host(string name, string shown)
    {
        // The name of the room is part of the server's tuning, so this test needs a bed of its
        // own. "Everyone" is translated for the player, and "Tavern" is shown as it stands.
        using var hosted = new Testbed(server: settings =>
            settings with
            {
                EditTuning = tuning => tuning["options"]!["Chat"]!["publicRoomName"] = name,
            }
        );
        Assert.Equal(shown, hosted.Join(new() { Locale = "ru-RU" }).OpenChat("tabCountry").Reads("tabCountry"));
    }

    [Fact]
    public void A_page_keeps_its_newest_items_and_a_reader_his_place()
    {
        var ann = bed.Join().OpenChat("tabCountry");
        Write(1, 40);
        ann.Do(() => Panel.scrollArea.Value = 0.3f);
        var before = ann.Get(HeightOfLine30);
        Write(41, 40);
        Write(81, 40);

        Assert.Equal(before, ann.Get(HeightOfLine30), tolerance: 0.5);
        Assert.Equal(string.Join('|', Enumerable.Range(21, 100).Reverse()), ann.Lines());

        static float HeightOfLine30() => Panel.SceneObject.Descendant("Message(Clone): 30")!.Position.Y;

        void Write(int first, int count)
        {
            foreach (var number in Enumerable.Range(first, count))
                Store(RoomKeys.Everyone, 1, $"{number}");
            // Waiting for a poll after each batch makes the batches arrive one by one instead of
            // all together.
            ann.Play(Poll);
        }
    }

    [Theory]
    [InlineData("en-US"), InlineData("ru-RU")]
    public void A_busy_chat_fits_every_screen_and_outlives_its_clan(string locale)
    {
        var ann = bed.Join(new() { Locale = locale }).Play("until page MainMenu");
        var database = bed.Backend.Database;
        var (bob, cat) = (AddFriend("WWWWWWWWWWWWWWWWWWWW"), AddFriend("Cat"));
        database.Separate(1, cat);
        database.SetStatus(cat, 1, FriendStatus.Pending, bed.Backend.Now);
        database.AddMember(database.AddClan("Стальные ежи Юга", "", "ClanEmblem1"), 1);
        database.AddClanRequest(1, cat, bed.Backend.Now);
        bed.Backend.Edit(
            1,
            player =>
            {
                player.Region = "North";
                player.City = "Port";
                player.Privilege = Privilege.Moderator;
            }
        );
        // 123 is the most Latin letters that the input lets through, and W is a wide one, so these
        // messages take up a great deal of room.
        foreach (var room in (string[])[RoomKeys.Everyone, RoomKeys.Clan(1), RoomKeys.Pair(1, bob)])
            Store(room, bob, new('W', 123));

        ann.Restart().OpenChat("tabClan").Fits();
        List<string> faults = ScreenChecks.AtEverySize(ann);
        foreach (var steps in (string[])["click tabCountry click btnSender", "click btnTabsRight click tabFriends"])
            faults.AddRange(ScreenChecks.AtEverySize(ann.Play($"{steps} wait 0.2").Fits()));
        Assert.Empty(faults);

        ann.Play("click btnTabsLeft click tabClan");
        // The clan is taken away both on the server and in the client's profile. The tab must then
        // offer the search for a clan and lose the number of waiting applications.
        database.RemoveMember(1, 1);
        ann.Do(() => ProfileInfo.Clan = null);
        Assert.True(ann.Play("wait 0.2 click tabClan").Fits().CanPress("btnFindClan"));
        Assert.DoesNotContain("1", ann.Reads("tabClan"));
    }

    /// <summary>
    /// Each entry is a friend's id and the id of a message, with "|" in between. Message 10 from
    /// friend 42 is news after 9 but not after 10, and friend 5, who is not stored at all, brings
    /// no news. A damaged entry or a repeated id makes the answer false.
    /// </summary>
    [Theory]
    [
        InlineData("17:305|42:9", true),
        InlineData("17:305|42:10", false),
        InlineData("42:9|x", false),
        InlineData("42:9|42:9", false)
    ]
    public void Stored_ids_tell_who_has_written_since(string stored, bool hasNews) =>
        Isolated.Run(() =>
        {
            FriendMessageManager.valuePP = stored;
            Assert.Equal(hasNews, new FriendMessageManager().Compare(new() { [42] = 10, [5] = 1 }));
        });

    /// <summary>A player who has no game running, and is the first one's friend.</summary>
    int AddFriend(string name, bool isFriend = true)
    {
        // The handler leads straight into the backend, without a network. LoadOptions has to come
        // before the id is used, as it is the call that signs the new player in.
        using var http = new HttpClient(bed.Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        var friend = new WireClient(http);
        friend.LoadOptions();
        bed.Backend.Edit(friend.Id, player => player.NickName = name);
        if (!isFriend)
            return friend.Id;
        // A friendship is stored in both directions, one entry for each side.
        bed.Backend.Database.SetStatus(1, friend.Id, FriendStatus.Accepted, bed.Backend.Now);
        bed.Backend.Database.SetStatus(friend.Id, 1, FriendStatus.Accepted, bed.Backend.Now);
        return friend.Id;
    }

    void Store(string room, int sender, string text) =>
        bed.Backend.Database.AddMessage(room, sender, bed.Backend.Now, text, 500);
}
