/*
 * Checks how the server keeps its data, using real files in a scratch folder. Sql prepares or
 * inspects jorvat.db over a connection of its own, while a BackendRig runs a backend on the same
 * folder and Open merely tries whether one would start. Most tests therefore go in three steps:
 * lay out the files, let the backend act on them, then look at rows, letters or file modes from
 * outside.
 */
using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Dapper;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Wire;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Server;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test, so no test sees the database of
    /// another.
    /// </summary>
    readonly ScratchFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_folder_of_the_first_release_opens_with_its_players_whole()
    {
        using var dump = new StreamReader(typeof(StorageTests).Assembly.GetManifestResourceStream("FirstRelease.sql")!);
        // The statements run as one batch, so the dump has to end with a finished statement.
        // Player 2 is given a state that is not valid JSON.
        Sql<int>(
            dump.ReadToEnd() + "INSERT INTO players VALUES (2, '{ spoilt'); UPDATE sessions SET opened = opened + 1e9"
        );
        // Read before a backend opens the folder, so the comparison below starts from the state as
        // the dump holds it.
        var stored = JsonNode.Parse(Sql<string>("SELECT state FROM players WHERE id = 1"));

        using var rig = new BackendRig(folder: folder.Path);
        AssertHolds(stored, JsonSerializer.SerializeToNode(rig.Backend.Read(1), WireJson.Options));
        // A state that cannot be parsed makes the player count as not found; it neither throws nor
        // stops the folder from opening.
        Assert.Null(rig.Backend.Database.Transact(() => rig.Backend.Database.FindPlayer(2)));
        Assert.True(rig.Backend.IsSessionOf("1", (string)stored!["savedBy"]!));

        var anna = new WireClient(rig.Http) { Device = new('a', 48) };
        anna.LoadOptions();
        anna.Call(
            "/billing/purchase",
            ("productId", "korvix.25_gold"),
            ("receipt", "bebbe4a1c019b95c9b77cc47a7e94f0e7957e62d505f9d9d")
        );
        var profile = rig.Call("/player/login", ("email", "ann@tanks.example"), ("password", "t5f3j3dfv25p"))[
            "profile"
        ]!["data"]!;
        Assert.Equal(("Anna", 25), ((string)profile["NickName"]!, (int)profile["Gold"]!));
        // Names are compared without regard to case: "ANNA" collides with the stored "Anna", so
        // the newcomer gets a number appended.
        Assert.Equal(
            "ANNA 2",
            (string)rig.Join().Call("/player/changeNickName", ("nick", "ANNA"))["profileChanges"]!["NickName"]!
        );

        // Walks the old tree only, so members and items that are new in the present state pass
        // unnoticed. A member that has gone reads as null and fails unless its old value was null
        // too; an array that has become shorter throws at the missing index.
        static void AssertHolds(JsonNode? old, JsonNode? now)
        {
            if (old is JsonObject members)
                Assert.All(members, member => AssertHolds(member.Value, now?[member.Key]));
            else if (old is JsonArray items)
                Assert.All(items, (item, index) => AssertHolds(item, now?[index]));
            else
                Assert.True(JsonNode.DeepEquals(old, now), $"{old?.GetPath()} has become {now}");
        }
    }

    [Fact]
    public void A_newer_database_is_refused_and_left_as_it_is()
    {
        Sql<int>("PRAGMA user_version = 999");
        Assert.Contains("newer server", Assert.Throws<ServerStartException>(Open).Message);
        Assert.Equal(999, Sql<int>("PRAGMA user_version"));
    }

    [Fact]
    public void A_newer_server_leaves_the_folder_of_one_that_is_running_as_it_is()
    {
        using var older = new BackendRig(folder: folder.Path);
        // One below the version the running backend works with, so the second start looks like a
        // newer server that has a migration to do. It has to notice the running one before it
        // touches the file.
        var version = Sql<int>("PRAGMA user_version") - 1;
        Sql<int>($"PRAGMA user_version = {version}");
        Assert.Contains("Another server", Assert.Throws<ServerStartException>(Open).Message);
        Assert.Equal(version, Sql<int>("PRAGMA user_version"));
        older.Call("/player/pageTicket");
    }

    [Fact]
    public void Feedback_is_stored_without_what_a_terminal_would_obey()
    {
        using var rig = new BackendRig(folder: folder.Path);
        // Both rounds carry the same errand, and only one row may result: a second would show up
        // after a comma in group_concat. The escape character becomes a space, while the line
        // break stays.
        for (var tries = 0; tries < 2; tries++)
            rig.Call("/player/feedback", ("email", "a@b\e[2J"), ("message", "Two\nlines\e[2J"), ("errand", "1"));
        Assert.Equal("a@b [2JTwo\nlines [2J", Sql<string>("SELECT group_concat(email || message) FROM feedback"));
    }

    [Fact]
    public void One_player_cannot_push_out_the_feedback_of_another()
    {
        using var rig = new BackendRig(folder: folder.Path);
        rig.Join().Call("/player/feedback", ("email", "a@b"), ("message", "Thanks"));
        for (var number = 1; number <= 12; number++)
            rig.Call("/player/feedback", ("email", "a@b"), ("message", $"{number}"));
        // Of the twelve messages of one player the last ten remain, 3 to 12, and the other
        // player's "Thanks" is untouched.
        Assert.Equal("Thanks 3 4 5 6 7 8 9 10 11 12", Sql<string>("SELECT group_concat(message, ' ') FROM feedback"));

        // Nor can all the players of one address push out everybody's.
        for (var number = 13; number < 60; number++)
            rig.Join().Call("/player/feedback", ("email", "a@b"), ("message", $"{number}"));
        // By now 60 messages have been sent, 1 + 12 + 47, and the next is refused although its
        // sender was let through before.
        Assert.NotEqual(0, rig.Refused("/player/feedback", ("email", "a@b"), ("message", "One too many")));
    }

    [Fact]
    public void While_another_program_writes_calls_end_as_in_an_outage()
    {
        using var rig = new BackendRig(folder: folder.Path);
        using (var other = new SqliteConnection($"Data Source={Path.Combine(folder.Path, "jorvat.db")};Pooling=false"))
        {
            other.Open();
            // Takes SQLite's write lock at once. Disposing the unpooled connection closes it and
            // thereby rolls back, which is what lets the last call succeed.
            other.Execute("BEGIN IMMEDIATE");
            Assert.Equal(
                HttpStatusCode.ServiceUnavailable,
                Assert.Throws<HttpRequestException>(() => rig.Call("/player/pageTicket")).StatusCode
            );
        }
        rig.Call("/player/pageTicket");
    }

    [Fact]
    public void A_letter_that_cannot_be_stored_is_an_outage_which_leaves_no_trace_and_fills_no_log()
    {
        using var rig = new BackendRig(folder: folder.Path);
        var outbox = Path.Combine(folder.Path, "outbox");
        string Letter() => File.ReadAllText(Directory.GetFiles(outbox, "*.eml").Single());
        HttpStatusCode Reset() =>
            rig.Client.Post("/public/resetPassword/", "email=ann%40tanks.example", null).StatusCode;
        rig.Call("/player/registration/register", ("email", "ann@tanks.example"));

        Directory.Move(outbox, outbox + " in safety");
        // A plain file under the folder's name makes every attempt to write a letter fail.
        File.WriteAllText(outbox, "");
        Assert.All(Enumerable.Range(0, 100), _ => Assert.Equal(HttpStatusCode.ServiceUnavailable, Reset()));
        Assert.Single(rig.Logged);
        rig.Wait(60);
        Reset();
        // The first of the 100 failures was logged at once; the other 99 were only counted and are
        // reported with the next failure after the wait.
        Assert.Contains("99 times", rig.Logged[^1]);

        File.Delete(outbox);
        Directory.Move(outbox + " in safety", outbox);
        Assert.Equal(HttpStatusCode.SeeOther, Reset());
        var (letter, uncommitted) = (Letter(), "");
        // The letter is read inside the transaction and again after its failure. Both times it
        // must still be the old one, so a new letter may reach the folder only with a commit.
        Assert.ThrowsAny<Exception>(() =>
            rig.Backend.Database.Transact(() =>
            {
                rig.Backend.Outbox.SendPassword(rig.Backend.Database.FindAccount("ann@tanks.example")!, "secret");
                uncommitted = Letter();
                throw new IOException();
            })
        );
        Assert.Equal((letter, letter), (uncommitted, Letter()));
    }

    [Fact]
    public void A_migration_that_fails_leaves_nothing_half_done()
    {
        // A table of this name is in the way of the schema, so the migration breaks off. Version 0
        // and a lone "sessions" show that its other steps were rolled back.
        Sql<int>("CREATE TABLE sessions (digest TEXT)");
        Assert.Throws<ServerStartException>(Open);
        Assert.Equal(
            (0, "sessions"),
            (Sql<int>("PRAGMA user_version"), Sql<string>("SELECT group_concat(name) FROM sqlite_schema"))
        );
    }

    [Fact]
    public void The_relay_checks_sessions_while_a_call_holds_the_database()
    {
        using var rig = new BackendRig(folder: folder.Path);
        bool Admits(string id) => rig.Backend.IsSessionOf(id, rig.Client.Token);
        // Starts as the opposite of what is expected, so a thread that never answers cannot pass.
        var seen = (Own: false, Other: true);
        var relay = new Thread(() => seen = (Admits("1"), Admits("2")));

        rig.Edit(player =>
        {
            player.IsBanned = true;
            relay.Start();
            // If the session check waited for the database, it would wait for this very edit; the
            // time limit turns that deadlock into a failure. The ban counts only after the edit,
            // so the relay still sees player 1 admitted.
            Assert.True(relay.Join(TimeSpan.FromMinutes(1)));
        });
        Assert.Equal(((true, false), false), (seen, Admits("1")));
    }

    [Fact]
    public void Other_users_of_the_computer_can_read_nothing()
    {
        // A subfolder that does not exist yet, so the server has to create it and choose its mode.
        var data = Path.Combine(folder.Path, "server");
        using var rig = new BackendRig(folder: data);
        rig.Call("/player/registration/register", ("email", "ann@tanks.example"));

        string[] made = [data, .. Directory.GetFileSystemEntries(data)];
        // The lowest six bits of a Unix mode belong to the group and to others: 0700 is 448, a
        // multiple of 64, while 0750 is 488 and leaves 40.
        foreach (var path in made)
            Assert.True(OperatingSystem.IsWindows() || (int)File.GetUnixFileMode(path) % 64 == 0, path);
    }

    void Open() => new GameBackend(new() { DataFolder = folder.Path }).Dispose();

    /// <summary>
    /// Returns the first value the statements yield, or the default where they yield none, as with
    /// an INSERT. Without pooling the file is closed on return, so no handle lingers beside the
    /// server's.
    /// </summary>
    T Sql<T>(string statements)
    {
        var file = Path.Combine(Directory.CreateDirectory(folder.Path).FullName, "jorvat.db");
        using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        return connection.ExecuteScalar<T>(statements)!;
    }
}
