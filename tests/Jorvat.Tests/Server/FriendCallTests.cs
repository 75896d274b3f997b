/*
 * Checks friendships, and what players see of each other, with two players on one server. The
 * constructor makes Ann the rig's own player and lets Bob join over the same HttpClient; xUnit
 * builds a new instance for each test, so no state is carried over. Calls go over HTTP, while
 * states that would take many calls are written straight to the database. Entry then reads one
 * player's row from another's list.
 */
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Friends;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Server;

public sealed class FriendCallTests : IDisposable
{
    readonly BackendRig rig = new();
    readonly WireClient ann;
    readonly WireClient bob;

    public FriendCallTests()
    {
        (ann, bob) = (rig.Client, new(rig.Http));
        bob.LoadOptions();
    }

    public void Dispose() => rig.Dispose();

    /// <summary>A step is who calls and what; with "!" it must be refused.</summary>
    [Theory]
    [InlineData("ann:add ann:add", 0, null)]
    [InlineData("ann:add bob:accept bob:accept ann:add bob:decline", 1, 1)]
    [InlineData("ann:add bob:add", 1, 1)]
    [InlineData("ann:add bob:decline bob:accept!", null, null)]
    [InlineData("ann:add bob:decline ann:add! ann:remove ann:add!", null, null)]
    [InlineData("ann:add bob:decline ann:block ann:block ann:add!", null, null)]
    [InlineData("ann:add bob:accept ann:block ann:add", 0, null)]
    [InlineData("ann:add bob:decline bob:add ann:accept", 1, 1)]
    [InlineData("ann:add ann:accept!", 0, null)]
    [InlineData("ann:add ann:remove bob:accept!", null, null)]
    [InlineData("ann:add bob:accept bob:remove bob:remove", null, null)]
    [InlineData("ann:add bob:accept bob:block ann:remove ann:add!", null, null)]
    public void Friendship_takes_the_consent_of_both(string steps, int? inAnnsList, int? inBobsList)
    {
        // Blocking goes through the database, the other steps through calls.
        var database = rig.Backend.Database;
        foreach (var step in steps.Split(' '))
        {
            var (caller, other) = step.StartsWith("ann") ? (ann, bob) : (bob, ann);
            if (step.EndsWith("block"))
            {
                database.Block(caller.Id, other.Id);
                continue;
            }
            // Both names have three letters, so the action starts at index 4: "ann:add!" becomes
            // /player/addFriend with Bob's id, and the mark at its end means that status 0 is
            // expected instead of 1.
            var answer = caller.Call($"/player/{step[4..].TrimEnd('!')}Friend", ("playerId", other.Id));
            Assert.Equal(step.EndsWith('!') ? 0 : 1, (int)answer["status"]!);
        }

        // In a list 0 is a request still open, 1 a friendship, and null no entry. An open request
        // shows only in the asker's list.
        Assert.Equal((inAnnsList, inBobsList), ((int?)Entry(ann, bob)?["status"], (int?)Entry(bob, ann)?["status"]));
        // Bob has a request from Ann waiting exactly when her own list shows it as open; a
        // declined or removed one must not turn up again.
        Assert.Equal(inAnnsList == 0, database.RequestsTo(bob.Id, 1).Contains(ann.Id));
    }

    [Fact]
    public void Nobody_befriends_himself_or_a_player_who_does_not_exist()
    {
        rig.Refused("/player/addFriend", ("playerId", ann.Id));
        rig.Refused("/player/addFriend", ("playerId", 99));
        rig.Refused("/player/info", ("playerId", 99));
    }

    /// <summary>Time lifts the limit of a day, but not that of the list.</summary>
    [Theory]
    [InlineData("Pending", 20, true), InlineData("Declined", 20, true)]
    [InlineData("Pending", 100, false), InlineData("Accepted", 100, false)]
    public void Requests_are_limited(string others, int limit, bool mayAskTomorrow)
    {
        var database = rig.Backend.Database;
        var since = rig.Backend.Now;
        var status = Enum.Parse<FriendStatus>(others);
        // Moves a day away from the date of the entries, so that only the limit of the list can
        // refuse, not that of the day.
        if (!mayAskTomorrow)
            rig.Wait(24 * 3600);
        // Fills all places but one: with a limit of 20 these are the ids 101 to 119.
        for (var other = 1; other < limit; other++)
            database.SetStatus(ann.Id, 100 + other, status, since);
        rig.Call("/player/addFriend", ("playerId", bob.Id));
        // Asking again for the same player must pass, although the list is now full.
        rig.Call("/player/addFriend", ("playerId", bob.Id));
        rig.Call("/player/removeFriend", ("playerId", bob.Id));

        // Id 100 was left out of the loop, so this takes the last place and the next request is
        // one too many.
        database.SetStatus(ann.Id, 100, status, since);
        rig.Refused("/player/addFriend", ("playerId", bob.Id));
        rig.Wait(24 * 3600);
        Assert.Equal(mayAskTomorrow ? 1 : 0, (int)ann.Call("/player/addFriend", ("playerId", bob.Id))["status"]!);
    }

    [Fact]
    public void Accepting_does_not_make_a_list_endless()
    {
        // Makes 500 friends, the ids 100 to 599, which leaves no room to accept Bob.
        for (var other = 100; other < 600; other++)
            rig.Backend.Database.SetStatus(ann.Id, other, FriendStatus.Accepted, rig.Backend.Now);
        bob.Call("/player/addFriend", ("playerId", ann.Id));
        rig.Refused("/player/acceptFriend", ("playerId", bob.Id));

        // Ending one friendship frees one place. The second accept then finds a full list but
        // passes, as Bob is already in it.
        rig.Backend.Database.Separate(ann.Id, 100);
        rig.Call("/player/acceptFriend", ("playerId", bob.Id));
        rig.Call("/player/acceptFriend", ("playerId", bob.Id));
    }

    [Fact]
    public void The_list_follows_its_players_and_ranks_them()
    {
        // Bob last called in the constructor. The edits below happen 100 seconds later and must
        // not count as activity of his.
        var bobsLastCall = rig.Now;
        rig.Wait(100);
        rig.Backend.Database.SetStatus(ann.Id, bob.Id, FriendStatus.Accepted, rig.Backend.Now);
        rig.Backend.Edit(
            bob.Id,
            player =>
            {
                player.NickName = "Bob";
                player.Experience = 700_000;
                player.VipUntil = rig.Now + 1;
            }
        );

        var entry = Entry(ann, bob)!;
        Assert.Equal("Bob", (string?)entry["nickName"]);
        Assert.Equal(700_000, (int)entry["score"]!);
        Assert.True((bool)entry["isVip"]!);
        Assert.Equal(bobsLastCall, (long)entry["lastActiveTime"]!);
        // The owner stands in his own list and is ranked with his friends.
        Assert.Equal((1, 2), ((int)entry["place"]!, (int)Entry(ann, ann)!["place"]!));
    }

    [Theory]
    [InlineData("pt-BR,en;q=0.5", false, "br", "BR")]
    [InlineData("zh-Hant-TW", true, "tw", null)]
    [InlineData("sr-Latn", false, "unknown", null)]
    [InlineData("es-419", false, "unknown", null)]
    public void The_country_is_the_locales_and_can_be_hidden(string locales, bool hides, string own, string? shown)
    {
        // The header is set on the client that both players share, so it goes out with Bob's call
        // and must be in place before it.
        rig.Http.DefaultRequestHeaders.Add("Accept-Language", locales);
        // Only a region of letters names a country: Latn is a script and 419 an area of several
        // countries, so both give "unknown". The player himself sees his country even when he
        // hides it from others.
        Assert.Equal(own, (string?)bob.Call("/options/load")["location"]!["country_code"]);
        rig.Backend.Edit(bob.Id, player => player.ClientData["HideMyFlag"] = hides);

        Assert.Equal(shown, (string?)rig.Call("/player/info", ("playerId", bob.Id))["country"]);
    }

    [Theory]
    [InlineData("""{"BattlesCount":7}""", 7)]
    [InlineData("""{"BattlesCount":"^cF00F many"}""", null)]
    public void A_card_passes_on_only_numbers_as_statistics(string saved, int? battles)
    {
        rig.Backend.Edit(bob.Id, player => player.ClientData["OverallBattleStatisticsJson"] = saved);

        // Saved client data is whatever the client sent, so text in place of a number must not
        // reach another player's card.
        Assert.Equal(battles, (int?)rig.Call("/player/info", ("playerId", bob.Id))["battleStats"]?["battlesCount"]);
    }

    [Fact]
    public void Players_of_an_older_file_appear_in_lists()
    {
        var folder = Directory.CreateTempSubdirectory();
        // Without pooling the file is released as soon as the connection closes, so that the
        // server can open it and the folder can be deleted.
        using (var file = new SqliteConnection($"Data Source={folder}/jorvat.db;Pooling=false"))
        {
            file.Open();
            using var command = file.CreateCommand();
            // The table has just the two columns id and state, and the second row holds no JSON:
            // one unreadable player must not keep the others from being listed.
            command.CommandText = """
                CREATE TABLE players (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
                INSERT INTO players VALUES (1, '{"id":1,"nickName":"Old"}'), (2, 'spoilt');
                """;
            command.ExecuteNonQuery();
        }

        using (var later = new BackendRig(PlayerPreset.Veteran, folder: folder.FullName))
            Assert.Equal("Old", (string?)later.Call("/player/addFriend", ("playerId", 1))["stats"]![1]!["nickName"]);
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Gives null when the other is not listed, and throws if he is listed twice.
    /// </summary>
    static JsonNode? Entry(WireClient owner, WireClient other) =>
        owner.Call("/statistics/friends")["stats"]!.AsArray().SingleOrDefault(entry => (int)entry!["id"]! == other.Id);
}
