/*
 * Drives the chat of a test backend through the calls a game makes, with three players: Ann and
 * Bob, who are friends, and Eve, who is a friend of neither. The constructor builds a fresh rig
 * and folder and makes that friendship before each test, so a test starts with empty rooms. The
 * tests write through Say and Tell, which reduce an answer to taken or not, and read through
 * Public, Friends and Texts. Time passes only by rig.Wait, while players are changed through the
 * backend, its database or plain SQL on the file.
 */
using System.Net;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server.Chat;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Server;

public sealed class ChatCallTests : IDisposable
{
    /// <summary>
    /// Holds the database file, so that Sql can open it by its path while the rig is running.
    /// </summary>
    readonly ScratchFolder folder = new();
    readonly BackendRig rig;
    readonly WireClient ann;
    readonly WireClient bob;
    readonly WireClient eve;

    public ChatCallTests()
    {
        // A history of four lines lets a fifth push the oldest out, and an access level of 2 gives
        // the tests a level to fall short of.
        rig = new(editTuning: EditRules, folder: folder.Path);
        (ann, bob, eve) = (rig.Client, new(rig.Http), new(rig.Http));
        bob.LoadOptions();
        eve.LoadOptions();
        // Friendship takes both calls: after the first alone it is only a request, which opens no
        // conversation.
        ann.Call("/player/addFriend", ("playerId", bob.Id));
        bob.Call("/player/acceptFriend", ("playerId", ann.Id));

        static void EditRules(JsonObject tuning)
        {
            var chat = tuning["options"]!["Chat"]!;
            chat["historyLength"] = 4;
            chat["minAccessLevel"] = 2;
        }
    }

    public void Dispose()
    {
        // The rig goes first, as its database lies in the folder that is removed next.
        rig.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_room_gives_what_is_new_and_keeps_a_bounded_history()
    {
        // Five lines go into a history of four, so "1" is gone afterwards. The line break comes
        // back as a space, the tag as it was written, and the spaces around "5" are cut off.
        foreach (var (writer, text) in new[] { (ann, "1"), (bob, "2"), (ann, "3"), (bob, "4\n<b>"), (ann, " 5 ") })
            Assert.True(Say(writer, text));

        Assert.Equal(["2", "3", "4 <b>", "5"], Texts(Public(eve)));
        var third = Public(eve)["messages"]![1]!;
        // Index 1 of the four kept lines is "3", which Ann wrote. The clock has not moved since,
        // so its time is still the rig's.
        Assert.Equal((ann.Id, rig.Now), ((int)third["id"]!, (long)third["createTime"]!));
        // Writing also reads: with the id of "3" as the last one seen, the answer carries only the
        // lines after it, the new "6" included.
        var answer = rig.Call(
            "/chat/setMessage",
            ("room", "country"),
            ("message", "6"),
            ("lastMessageId", third["messageId"]!)
        );
        Assert.Equal(["4 <b>", "5", "6"], Texts(answer["messages"]!["country"]!));
    }

    /// <summary>
    /// The limit depends on the letters: 123 Latin ones fit and 124 do not, while for Cyrillic ones
    /// the border lies between 74 and 75. Five spaces are refused though they are short, as nothing
    /// is left of them.
    /// </summary>
    [Theory]
    [InlineData('a', 123, true), InlineData('a', 124, false)]
    [InlineData('я', 74, true), InlineData('я', 75, false)]
    [InlineData(' ', 5, false)]
    public void A_message_must_fit(char letter, int count, bool isTaken) =>
        Assert.Equal(isTaken, Say(ann, new(letter, count)));

    [Fact]
    public void Writing_takes_a_level_and_a_sensible_pace()
    {
        rig.Backend.Edit(eve.Id, player => player.Experience = 0);
        Assert.False(Say(eve, "Hi"));

        // Even turns write to the room and odd ones to Bob. Five of eight are taken in all, so
        // both kinds of message draw on one allowance.
        Assert.Equal(5, Enumerable.Range(0, 8).Count(turn => turn % 2 == 0 ? Say(ann, "Hi") : Tell(ann, bob, "Hi")));
        // A refused line tells how many seconds to wait, and waiting just that long is enough.
        Assert.Equal(10, (int)ann.Call("/chat/setMessage", ("room", "country"), ("message", "Hi"))["wait"]!);
        rig.Wait(10);
        Assert.True(Say(ann, "Hi"));
    }

    [Fact]
    public void A_region_has_a_room_once_the_host_names_it()
    {
        // Ann has no region yet, so there is no such room to write to.
        rig.Refused("/chat/setMessage", ("room", "region"), ("message", "Hi"));
        rig.Edit(player => player.Region = "North");
        rig.Backend.Edit(bob.Id, player => player.Region = "South");
        rig.Call("/chat/setMessage", ("room", "region"), ("message", "Hi"));

        // All call the room "region", yet each reads the one of his own region: Ann's line in the
        // North is not in Bob's South. Eve, who has none, is offered only the country.
        Assert.Equal(["Hi"], Texts(ann.Call("/chat/getMessages")["messages"]!["region"]!));
        Assert.Empty(Texts(bob.Call("/chat/getMessages")["messages"]!["region"]!));
        Assert.Equal(["country"], eve.Call("/chat/getMessages")["messages"]!.AsObject().Select(room => room.Key));
    }

    [Fact]
    public void A_conversation_is_between_two_friends()
    {
        Assert.True(Tell(ann, bob, "One") && Tell(bob, ann, "Two"));
        eve.Call("/player/addFriend", ("playerId", ann.Id));
        // A request that is still open lets neither side write. The second Tell runs only because
        // the first has returned false, so both are checked.
        Assert.False(Tell(eve, ann, "Pending") || Tell(ann, eve, "Not yet accepted"));

        // Asked for one friend, the call gives the whole conversation, newest line first. Asked
        // for none, it gives just the last line of each, here "Two".
        Assert.Equal(["Two", "One"], Texts(Friends(bob, ("playerId", ann.Id))[$"{ann.Id}"]!));
        Assert.Equal(["Two"], Texts(Friends(ann)[$"{bob.Id}"]!));
        Assert.Empty(Friends(eve, ("playerId", ann.Id)));
        Assert.Equal(eve.Id, (int)rig.Call("/chat/getFriendsMessages")["requests"]![0]!["id"]!);
    }

    [Fact]
    public void A_clans_room_and_applications_are_for_its_members()
    {
        var database = rig.Backend.Database;
        var clan = database.AddClan("Owls", "", "");
        database.AddMember(clan, ann.Id);
        database.AddMember(database.AddClan("Larks", "", ""), bob.Id);
        database.AddClanRequest(clan, eve.Id, rig.Backend.Now);

        // The answer to a written line is the room itself, together with the open applications, so
        // one call shows both.
        var room = rig.Call("/chat/setClanMessage", ("message", "Hoot"));
        Assert.Equal(("Hoot", eve.Id), (Texts(room).Single(), (int)room["requests"]![0]!["id"]!));
        Assert.Empty(Texts(bob.Call("/chat/getClanMessages")));
        // Eve has applied but is no member, and gets an error code for reading as well as for
        // writing.
        Assert.Equal(4002, (int)eve.Call("/chat/getClanMessages")["error"]!);
        Assert.Equal(4002, (int)eve.Call("/chat/setClanMessage", ("message", "Hi"))["error"]!);
        // Even a member cannot reach the clan's room by passing its key to the call for public
        // rooms.
        rig.Refused("/chat/setMessage", ("room", RoomKeys.Clan(clan)), ("message", "Hi"));
    }

    [Fact]
    public void Only_a_moderator_bans_and_the_ban_runs_out()
    {
        rig.Refused("/player/chatBan", ("playerId", bob.Id));
        // The privilege is written straight into the stored state while the server runs, and the
        // very next call must already go by it.
        Sql($"UPDATE players SET state = json_set(state, '$.privilege', 'Moderator') WHERE id = {ann.Id}");
        rig.Call("/player/chatBan", ("playerId", bob.Id));

        // Bob's own game is told the moment at which the ban ends, an hour from now, and the ban
        // covers private messages too.
        Assert.Equal(rig.Now + 3600, (long)bob.Call("/chat/getMessages")["ban"]!);
        Assert.False(Say(bob, "Hi") || Tell(bob, ann, "Hi"));
        rig.Wait(3600);
        Assert.True(Say(bob, "Sorry") && Say(ann, "Good"));
        // The lines are Bob's "Sorry" and Ann's "Good". The refused "Hi" has left no trace in the
        // room.
        Assert.Equal([false, true], Public(eve)["messages"]!.AsArray().Select(line => (bool)line!["isModerator"]!));

        // On a clock that runs a year ahead.
        rig.Wait(365 * 86_400);
        // By this clock the ban would end a year and an hour from the real time. Once the clock is
        // set back, it must not hold Bob for that year, and a new ban must still work.
        rig.Call("/player/chatBan", ("playerId", bob.Id));
        rig.Wait(-365 * 86_400);
        Assert.True(Say(bob, "Hello again"));
        rig.Call("/player/chatBan", ("playerId", bob.Id));
        Assert.False(Say(bob, "Hi"));
    }

    [Fact]
    public void A_blacklisted_player_is_not_heard_and_a_complaint_quotes_only_what_the_reporter_could_read()
    {
        Assert.True(Say(bob, "Rude") && Tell(bob, ann, "Secret"));
        // Eve complains before Ann blacklists Bob. Only "Rude" is quoted, as "Secret" went to Ann
        // alone.
        eve.Call("/player/chatComplaint", ("playerId", bob.Id));
        rig.Call("/chat/blacklist/add", ("playerId", bob.Id));

        Assert.Equal("""["Rude"]""", Sql("SELECT messages FROM chat_complaints"));
        Assert.False(Tell(bob, ann, "Hi"));
        // The blacklist filters what Ann reads and leaves the room as it is: Eve still sees the
        // line.
        Assert.Empty(Texts(Public(ann)));
        Assert.Equal(["Rude"], Texts(Public(eve)));
        // Without the experience for the chat, a complaint is refused as well.
        rig.Edit(player => player.Experience = 0);
        rig.Refused("/player/chatComplaint", ("playerId", bob.Id));
    }

    [Fact]
    public void A_crowd_of_newcomers_cannot_flood_the_public_room()
    {
        rig.Backend.Edit(bob.Id, player => player.Experience = 500);
        // With this little experience only three of five lines are taken, fewer than the five that
        // Ann may write at once.
        Assert.Equal(3, Enumerable.Range(0, 5).Count(line => Say(bob, $"{line}")));
        // After 300 seconds there is place for one line. The repeat with the same errand also gets
        // status 1, and "and again" is then refused, which shows that the place was used once.
        rig.Wait(300);
        (string, object)[] line = [("room", "country"), ("message", "again"), ("errand", "1")];
        // Sending a line again, as its answer was lost, takes no other one's place.
        Assert.Equal([1, 1], new[] { 1, 2 }.Select(_ => (int)bob.Call("/chat/setMessage", line)["status"]!));
        Assert.True(!Say(bob, "and again") && Say(ann, "Hello"));

        // A clock without a battery starts in 1970.
        rig.Wait(-rig.Now);
        rig.Backend.Edit(eve.Id, player => player.Experience = 500);
        Assert.True(Say(eve, "Good old days"));
    }

    [Fact]
    public void Players_who_joined_today_share_the_lines_of_their_address()
    {
        // Each line comes from another new player, so no one's own pace is at stake: the 30 are
        // counted for the address they share.
        Assert.Equal(30, Enumerable.Range(0, 40).Count(line => Say(rig.Join(), $"{line}")));

        // A handler with another remote address stands for a player elsewhere, whose line is taken
        // although the first address has used up its share.
        using var elsewhere = new HttpClient(rig.Backend.CreateHandler(IPAddress.Parse("192.0.2.1")));
        elsewhere.BaseAddress = rig.Http.BaseAddress;
        var stranger = new WireClient(elsewhere);
        stranger.LoadOptions();
        Assert.True(Say(stranger, "Hello"));

        // A day later Ann is no newcomer, so 60 lines pass, twice the shared 30. The two seconds
        // between them keep her within her own pace.
        rig.Wait(86_400);
        for (var line = 0; line < 60; line++)
        {
            rig.Wait(2);
            Assert.True(Say(ann, $"{line}"));
        }
    }

    [Fact]
    public void A_crowd_of_new_players_hides_no_request_of_an_older_one()
    {
        // Bob must stop being a friend before he can ask to become one.
        rig.Call("/player/removeFriend", ("playerId", bob.Id));
        var clan = rig.Backend.Database.AddClan("Owls", "", "");
        rig.Backend.Database.AddMember(clan, ann.Id);
        void Ask(WireClient player)
        {
            // Gives each player's requests a second of their own, so that their order in time is
            // definite.
            rig.Wait(1);
            player.Call("/player/addFriend", ("playerId", ann.Id));
            player.Call("/player/addClanRequest", ("clanId", clan));
        }

        // There are 42 requests and 30 are shown. Eve asked first and Bob last, but both joined
        // before the 40 others, so the twelve left out must come from the crowd.
        Ask(eve);
        for (var joined = 0; joined < 40; joined++)
            Ask(rig.Join());
        Ask(bob);

        Assert.All(
            ["/chat/getFriendsMessages", "/chat/getClanMessages"],
            path =>
            {
                var askers = rig.Call(path)["requests"]!.AsArray().Select(player => (int)player!["id"]!).ToList();
                Assert.Equal((30, eve.Id, bob.Id), (askers.Count, askers[0], askers[^1]));
            }
        );
    }

    static bool Say(WireClient writer, string text) =>
        (int)writer.Call("/chat/setMessage", ("room", "country"), ("message", text))["status"]! == 1;

    static bool Tell(WireClient writer, WireClient reader, string text) =>
        (int)writer.Call("/chat/setFriendMessage", ("playerId", reader.Id), ("message", text))["status"]! == 1;

    static JsonNode Public(WireClient reader) => reader.Call("/chat/getMessages")["messages"]!["country"]!;

    static JsonObject Friends(WireClient reader, params (string, object)[] fields) =>
        reader.Call("/chat/getFriendsMessages", fields)["messages"]!.AsObject();

    static string[] Texts(JsonNode room) => [.. room["messages"]!.AsArray().Select(line => (string)line!["message"]!)];

    /// <summary>As a host does it, beside the running server.</summary>
    object? Sql(string statement)
    {
        // Without pooling the file is closed as soon as the connection is disposed. A pooled one
        // would stay open and could hinder the removal of the folder.
        using var file = new SqliteConnection($"Data Source={folder.Path}/jorvat.db;Pooling=false");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = statement;
        return command.ExecuteScalar();
    }
}
