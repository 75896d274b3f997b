using System.Diagnostics;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Chat;
using Jorvat.Server.Friends;
using Jorvat.Server.Players;

namespace Jorvat.Bench;

/// <summary>
/// 200 open chats that poll over HTTP without a pause and write now and then, on a small and a large database, and on the
/// large one as many main menus that look for news without a pause.
/// </summary>
static class ChatScenario
{
    const int OpenChats = 200;
    const int ManyPlayers = 10_000;
    const int MessagesPerPlayer = 10;
    const int ClanSize = 20;
    const int PollsPerMessage = 20;

    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(4);
    static readonly TimeSpan Length = TimeSpan.FromSeconds(8);

    public static void Run()
    {
        // The first run would also pay for compiling the server.
        CallsPerSecond(OpenChats, Calls);
        var (few, many) = (CallsPerSecond(OpenChats, Calls), CallsPerSecond(ManyPlayers, Calls));
        Figures.Print("calls_per_s", many);
        Figures.Print("growth_ratio", many / few);
        Figures.Print("looks_for_news_per_s", CallsPerSecond(ManyPlayers, LooksForNews));
    }

    static double CallsPerSecond(int stored, Func<WireClient, IEnumerable<object>> calls)
    {
        using var folder = new ScratchFolder();
        using var server = JorvatServer.Start(new() { DataFolder = folder.Path });
        using var strangers = new Strangers(server.Address);
        var tokens = server.Backend.Database.Transact(() => Populate(server.Backend, stored));
        var clock = Stopwatch.StartNew();
        var players = tokens.ConvertAll(token => new WireClient(strangers.Next()) { Token = token });
        var runs = players.ConvertAll(player =>
            Task.Factory.StartNew(
                () => calls(player).TakeWhile(_ => clock.Elapsed < WarmUp + Length).Count(_ => clock.Elapsed > WarmUp),
                TaskCreationOptions.LongRunning
            )
        );
        return runs.Sum(run => run.Result) / Length.TotalSeconds;
    }

    /// <summary>Everybody has a clan and four friends. Gives the tokens of players spread over the whole table.</summary>
    static List<string> Populate(GameBackend backend, int players)
    {
        var database = backend.Database;
        var now = backend.Now;
        var yesterday = now with { Time = now.Time.AddDays(-1) };
        for (int id = 1, clan = 0; id <= players; id++)
        {
            database.SavePlayer(PlayerFactory.Create(id, PlayerPreset.Veteran, backend.Tuning, now, Random.Shared));
            if (id % ClanSize == 1)
                clan = database.AddClan($"Clan {id}", "", "ClanEmblem1");
            database.AddMember(clan, id);
            int[] friends = [id % players + 1, (id + 1) % players + 1];
            foreach (var friend in friends)
            {
                database.SetStatus(id, friend, FriendStatus.Accepted, now);
                database.SetStatus(friend, id, FriendStatus.Accepted, now);
            }
            string[] rooms = [RoomKeys.Clan(clan), .. friends.Select(friend => RoomKeys.Pair(id, friend))];
            for (var number = 0; number < MessagesPerPlayer; number++)
            {
                var room = number == 0 && id <= OpenChats ? RoomKeys.Everyone : rooms[number % rooms.Length];
                database.AddMessage(room, id, yesterday, "Who is up for a battle in the valley?", int.MaxValue);
            }
        }
        return
        [
            .. Enumerable.Range(1, OpenChats).Select(chat => database.OpenSession(chat * (players / OpenChats), now)),
        ];
    }

    /// <summary>Makes one call for each element, as an open chat does.</summary>
    static IEnumerable<object> Calls(WireClient player)
    {
        var (everyone, clan) = (0, 0);
        for (var poll = Random.Shared.Next(PollsPerMessage); ; poll++)
        {
            var rooms = BackendScenario.Succeed(player, "/chat/getMessages", ("country", everyone));
            yield return everyone = LastId(rooms["messages"]!["country"]!) ?? everyone;
            yield return clan =
                LastId(BackendScenario.Succeed(player, "/chat/getClanMessages", ("clan", clan))) ?? clan;
            yield return BackendScenario.Succeed(player, "/chat/getFriendsMessages");
            if (poll % PollsPerMessage == 0)
                yield return BackendScenario.Succeed(
                    player,
                    "/chat/setClanMessage",
                    ("message", "Count me in."),
                    ("lastMessageId", clan)
                );
        }
    }

    /// <summary>Those of a player in a clan, who looks there every third time.</summary>
    static IEnumerable<object> LooksForNews(WireClient player)
    {
        var clan = 0;
        for (var look = Random.Shared.Next(3); ; look++)
        {
            if (look % 3 == 0)
                clan = LastId(BackendScenario.Succeed(player, "/chat/getClanMessages", ("clan", clan))) ?? clan;
            yield return BackendScenario.Succeed(player, "/chat/getFriendsMessages");
        }
    }

    static int? LastId(JsonNode room) => (int?)room["messages"]!.AsArray().LastOrDefault()?["messageId"];
}
