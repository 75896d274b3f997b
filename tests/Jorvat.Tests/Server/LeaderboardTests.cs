/*
 * Follows experience into the weekly and all-time leaderboards, and from a closed week to its
 * prizes. Earn adds experience in the backend, Rows and AreasOf read the lists as one player sees
 * them, and PrizesOf collects what a player has won. Moving the rig's clock past the end of the
 * week closes it; the next call then shows the result. Tests that damage the data or restart the
 * server keep the database in a ScratchFolder and change it with Execute.
 */
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Chat;
using Microsoft.Data.Sqlite;

namespace Jorvat.Tests.Server;

public sealed class LeaderboardTests
{
    const int Day = 86_400;

    /// <summary>The rig's clock starts on a Monday, at nine.</summary>
    const int UntilWeekEnds = 7 * Day - 9 * 3600;

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Everyone_sees_the_top_three_and_an_unbroken_run_around_his_true_place(bool withBots)
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer, withBots ? null : NoBots);
        // The fixed seed gives the same scores in each run.
        var random = new Random(3);
        List<WireClient> players = [rig.Client, .. Enumerable.Range(0, 60).Select(_ => rig.Join())];
        // Numbers around round thresholds, and 120 three times so that ties are frequent.
        int[] edgesAndTies = [1, 9, 10, 99, 100, 109, 110, 120, 120, 120, 12_999, 13_000];
        // The first player earns nothing and stays at zero; those from index 40 on earn twice, so
        // that scores also change after they are first ranked.
        foreach (var player in players.Skip(1).Concat(players.Skip(40)))
            Earn(
                rig,
                player,
                random.Next(3) == 0 ? random.Next(1, 50_000) : edgesAndTies[random.Next(edgesAndTies.Length)]
            );

        var lists = players.ToDictionary(player => player.Id, player => Rows(player, "week", "world"));

        // Joins what all players see into one table. Rows compare by value, so if two players saw
        // different places or scores for somebody, he would be in it twice and the places would
        // not match. Ties go to the lower id.
        var table = lists
            .Values.SelectMany(rows => rows)
            .Distinct()
            .OrderByDescending(row => row.Score)
            .ThenBy(row => row.Id)
            .ToList();
        // 61 players, and 30 bots where they take part.
        Assert.Equal(Enumerable.Range(1, withBots ? 91 : 61), table.Select(row => row.Place));
        foreach (var (id, rows) in lists)
        {
            Assert.Equal(rig.Backend.Read(id).Experience, rows.Single(row => row.Id == id).Score);
            // Each list has twenty rows: the top three, then 17 places without a gap. For somebody
            // near the top these run from 4 to 20.
            Assert.Equal([1, 2, 3, .. Enumerable.Range(rows[3].Place, 17)], rows.Select(row => row.Place));
        }
    }

    [Fact]
    public void Only_settled_experience_counts_and_each_week_begins_at_nothing()
    {
        using var rig = new BackendRig(editTuning: NoBots);
        var before = rig.Player.Experience;
        var me = rig.Client;
        var battle = rig.Call("/battle/start", ("json", """{"tank":{"tankId":1},"mapId":701,"fuel":1}"""))["battleId"]!;
        rig.Wait(300);
        rig.Call(
            "/battle/events",
            ("battleId", battle),
            ("events[]", """{"path":"/battle/end","eventId":1,"isProperBattleEnd":1}""")
        );
        // The client reports a name and a score of its own, and neither may show: the battle's 240
        // and the name Tanker1 remain.
        me.Call("/statistics/setScore", ("nickName", "Champion"), ("score", 9_999_999));

        Assert.Equal([new(me.Id, "Tanker1", 1, 240)], Rows(me, "week", "world"));
        Assert.Equal([new(me.Id, "Tanker1", 1, before + 240)], Rows(me, "allTime", "world"));

        var end = (long)rig.Options["TournamentAwards"]!["endTime"]!;
        Assert.Equal(new DateTimeOffset(2030, 3, 11, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(), end);
        // One second before the end the week still counts; the next second starts it again at 0,
        // while the all-time score stays.
        rig.Wait(end - rig.Now - 1);
        Assert.Equal(240, Rows(me, "week", "world")[0].Score);
        rig.Wait(1);
        Assert.Equal((0, before + 240), (Rows(me, "week", "world")[0].Score, Rows(me, "allTime", "world")[0].Score));
        Assert.Equal(end + 7 * Day, (long)rig.Call("/tournament/info")["endTime"]!);
    }

    [Fact]
    public void Local_lists_follow_the_player_and_leave_out_who_hides_or_is_banned()
    {
        using var rig = new BackendRig();
        var (me, other) = (rig.Client, rig.Join());
        // Without a known country or city there are no such lists.
        Assert.Equal(["world", "clans"], AreasOf(me));

        Earn(rig, other, 500);
        rig.Edit(player => (player.Country, player.City) = ("fi", "Oulu"));
        rig.Backend.Edit(other.Id, player => player.Country = "fi");
        Assert.Equal(["world", "country", "city", "clans"], AreasOf(me));
        Assert.Equal(["Mutteri [bot]", "Tanker2", "Tanker1"], Rows(me, "week", "country").Select(row => row.Name));

        other.LoadProfile();
        // Hiding the flag takes a player out of the country's list but not out of the world's;
        // only the ban below does that.
        other.Save(new { HideMyFlag = true });
        Assert.DoesNotContain(Rows(me, "week", "country"), row => row.Id == other.Id);
        Assert.Contains(Rows(me, "allTime", "world"), row => row.Id == other.Id);
        rig.Backend.Edit(other.Id, player => player.IsBanned = true);
        Assert.DoesNotContain(Rows(me, "allTime", "world"), row => row.Id == other.Id);
    }

    [Fact]
    public void A_bot_has_a_card_but_no_friends_and_no_namesake_in_battle()
    {
        using var rig = new BackendRig();
        var battle = rig.Call("/battle/start", ("json", """{"tank":{"tankId":1},"mapId":701,"fuel":1}"""));
        var fighters = battle["bots"]!["names"]!.AsArray().Select(bot => $"{bot!["name"]} [bot]");
        // A bot in the lists bears the suffix, so it is added to the fighters' names before the
        // two are compared.
        Assert.Empty(fighters.Intersect(Rows(rig.Client, "week", "world").Select(row => row.Name)));

        var bot = Rows(rig.Client, "allTime", "world").Single(row => row.Name == "Gaika [bot]");

        var card = rig.Call("/player/info", ("playerId", bot.Id));

        Assert.Equal(
            (bot.Score, "RU", 0),
            ((int)card["experience"]!, (string)card["country"]!, (int)card["player"]!["lastActiveTime"]!)
        );
        rig.Refused("/player/addFriend", ("playerId", bot.Id));
        // There are thirty bots, so an id thirty further on belongs to none of them.
        rig.Refused("/player/info", ("playerId", bot.Id + 30));
    }

    [Theory]
    [InlineData(0), InlineData(3), InlineData(6)]
    public void A_first_hour_climbs_now_and_then_to_about_tenth_place_and_five_reach_the_top(int day)
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        // Six days on from Monday at nine is still the same week, so the climb has to look alike
        // early and late in it.
        rig.Wait(day * Day);

        var places = Enumerable.Range(0, 10).Select(_ => PlaceAfter(600)).ToList();

        // Ten steps of 600 make 6000 experience, which has to end near tenth place with only a few
        // changes on the way. Another 34,000 makes 40,000 and the first place.
        Assert.InRange(places[^1], 8, 11);
        Assert.InRange(places.Distinct().Count(), 3, 5);
        Assert.Equal(1, PlaceAfter(34_000));

        int PlaceAfter(int experience)
        {
            Earn(rig, rig.Client, experience);
            return Rows(rig.Client, "week", "world").Single(row => row.Id == rig.Client.Id).Place;
        }
    }

    [Fact]
    public void Places_win_their_prizes_once_and_bots_only_take_places()
    {
        using var rig = new BackendRig();
        var (first, fourth, eleventh, idle) = (rig.Client, rig.Join(), rig.Join(), rig.Join());
        var database = rig.Backend.Database;
        var clan = database.AddClan("Wolves", "", "ClanEmblem1");
        // Only one of the two members earns anything: the clan's score is his 9,100 alone, and the
        // idle one gets no share of its prize.
        Array.ForEach([eleventh, idle], member => database.AddMember(clan, member.Id));
        rig.Edit(player => player.Country = "de");
        Earn(rig, first, 50_000);
        Earn(rig, fourth, 29_000);
        Earn(rig, eleventh, 9_100);
        Assert.Equal([new(clan, "Wolves", 1, 9_100)], Rows(first, "week", "clans"));

        // Two further weeks pass before anybody looks, and the prizes must still be there.
        rig.Wait(UntilWeekEnds + 14 * Day);

        Assert.Equal(["world  1 40 Gold", "country DE 1 4000 Silver"], PrizesOf(first).OrderDescending());
        // Fourth place goes to the second best player because bots hold the two places between.
        // They get no prize, and nobody moves up for it.
        Assert.Equal(["world  4 6 Gold"], PrizesOf(fourth));
        Assert.Equal(["clans Wolves 1 12 Gold"], PrizesOf(eleventh));
        rig.Wait(7 * Day);
        // Prizes are handed over with the profile that announces them, so another week later there
        // is nothing more to collect.
        Assert.All([first, fourth, eleventh, idle], player => Assert.Empty(PrizesOf(player)));
        // All began with 5000 gold, so 5006 is the 6 of fourth place and 5012 the clan's 12.
        Assert.Equal(
            [5040, 5006, 5012, 5000],
            new[] { first, fourth, eleventh, idle }.Select(player => rig.Backend.Read(player.Id).Gold)
        );
    }

    [Fact]
    public void A_closing_that_breaks_off_is_done_again_whole_and_a_clock_set_back_reopens_nothing()
    {
        using var folder = new ScratchFolder();
        string[] tokens;
        using (var rig = new BackendRig(editTuning: NoBots, folder: folder.Path))
        {
            var second = rig.Join();
            // The tokens let the later rigs speak for the same two players.
            tokens = [rig.Client.Token, second.Token];
            Earn(rig, rig.Client, 200);
            Earn(rig, second, 100);
            // Breaks the closing at the second winner. In SQLite, FAIL keeps what was changed
            // before it, so a prize already written for the first player goes away only if the
            // whole closing is rolled back.
            Execute(
                folder,
                "CREATE TRIGGER crash BEFORE INSERT ON prizes WHEN new.player = 2 BEGIN SELECT RAISE(FAIL, 'off'); END"
            );
            rig.Wait(UntilWeekEnds);
            Assert.Throws<HttpRequestException>(() => rig.Call("/tournament/info"));
        }
        Execute(folder, "DROP TRIGGER crash");

        // Each rig starts again at the same Monday: the first closes the week, the second stands
        // before its end once more, the third reaches the end again. The prizes of 40 and 25 must
        // be paid once in all.
        foreach (var wait in new[] { UntilWeekEnds, 0, UntilWeekEnds })
        {
            using var rig = new BackendRig(editTuning: NoBots, folder: folder.Path);
            rig.Wait(wait);
            var winners = tokens.Select(token => new WireClient(rig.Http) { Token = token }).ToList();
            Assert.Equal([5040, 5025], winners.Select(winner => (int)winner.LoadProfile()["Gold"]!));
            // Now less the wait is the common start, so the open week ends at the same time in all
            // three rounds, even when the clock is back before its beginning.
            Assert.Equal(rig.Now - wait + UntilWeekEnds + 7 * Day, (long)rig.Call("/tournament/info")["endTime"]!);
            // Would put the second player ahead if the closed week were opened again, and so
            // change the gold in the next round.
            rig.Backend.Edit(2, player => player.AddExperience(1000));
        }
    }

    [Fact]
    public void A_clock_that_ran_far_ahead_takes_the_week_and_its_scores_back()
    {
        using var rig = new BackendRig(editTuning: NoBots);
        Earn(rig, rig.Client, 100);
        rig.Wait(70 * Day);
        Assert.Equal(["world  1 40 Gold"], PrizesOf(rig.Client));
        Earn(rig, rig.Client, 200);

        rig.Wait(-70 * Day);
        // After a jump of ten weeks back the open week is the present one again, unlike after the
        // single week in the test above.
        Assert.Equal(rig.Now + UntilWeekEnds, (long)rig.Call("/tournament/info")["endTime"]!);
        // The 200 earned in the false future move along into the present week; the 100 that
        // already won a prize do not.
        Assert.Equal(200, Rows(rig.Client, "week", "world").Single().Score);
        Earn(rig, rig.Client, 50);
        Assert.Equal(250, Rows(rig.Client, "week", "world").Single().Score);
        rig.Wait(UntilWeekEnds);
        Assert.Equal(["world  1 40 Gold"], PrizesOf(rig.Client));
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_clan_that_ends_leaves_nothing_behind(bool isDeletedByHost)
    {
        using var folder = new ScratchFolder();
        using var rig = new BackendRig(folder: folder.Path);
        var member = rig.Join();
        var database = rig.Backend.Database;
        var clan = database.AddClan("Rude name", "", "ClanEmblem1");
        database.AddMember(clan, member.Id);
        Earn(rig, member, 500);
        member.Call("/chat/setClanMessage", ("message", "Secret"));
        // Shows that the message was there to begin with, so that the empty list below means
        // something.
        Assert.Single(database.MessagesIn(RoomKeys.Clan(clan), member.Id, 0, 9));

        if (isDeletedByHost)
            Execute(folder, "DELETE FROM clans WHERE name = 'Rude name'");
        else
            database.RemoveMember(clan, member.Id);

        Assert.Empty(Rows(rig.Client, "week", "clans"));
        Assert.Empty(database.MessagesIn(RoomKeys.Clan(clan), member.Id, 0, 9));
        rig.Wait(UntilWeekEnds);
        Assert.Null(rig.Call("/player/info", ("playerId", member.Id))["player"]!["clan"]);
    }

    [Fact]
    public void A_score_without_its_clan_or_player_breaks_neither_the_lists_nor_the_weeks_end()
    {
        using var folder = new ScratchFolder();
        using var rig = new BackendRig(editTuning: NoBots, folder: folder.Path);
        Earn(rig, rig.Client, 500);
        // Entrant 77 is neither a player nor a clan. The first statement copies the real player's
        // rows with one point less, right behind him; the second adds a clan score for the open
        // week.
        Execute(
            folder,
            """
            INSERT INTO scores SELECT 77, area, period, score - 1, merit - 1 FROM scores WHERE entrant = 1;
            INSERT INTO scores SELECT 77, 'clans', open_week, 500, 500 << 32 FROM tournament;
            """
        );

        Assert.Empty(Rows(rig.Client, "week", "clans"));
        Assert.Single(Rows(rig.Client, "week", "world"));
        rig.Wait(UntilWeekEnds);
        // The real player still gets his prize for first place, and it is the only one he gets.
        Assert.StartsWith("world  1 ", Assert.Single(PrizesOf(rig.Client)));
    }

    [Fact]
    public void Players_from_before_the_leaderboards_are_ranked_for_all_time()
    {
        using var folder = new ScratchFolder();
        Execute(
            folder,
            """
            CREATE TABLE players (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
            INSERT INTO players VALUES (1, '{"id":1,"nickName":"Old hand","experience":700000}'), (2, 'spoilt');
            """
        );

        using var rig = new BackendRig(editTuning: NoBots, folder: folder.Path);

        Assert.Equal(
            [new(1, "Old hand", 1, 700_000), new(3, "Tanker3", 2, 600_000)],
            Rows(rig.Client, "allTime", "world")
        );
        // The old experience was not earned this week, so the weekly list shows only the caller.
        Assert.Single(Rows(rig.Client, "week", "world"));
    }

    /// <summary>
    /// Without bots, places and prizes depend only on the players of the test.
    /// </summary>
    static void NoBots(JsonObject tuning) => tuning["options"]!["TournamentAwards"]!["rankBots"] = false;

    static void Earn(BackendRig rig, WireClient client, int experience) =>
        rig.Backend.Edit(client.Id, player => player.AddExperience(experience));

    /// <summary>
    /// Sent without a score, the call serves only to read the lists it answers with.
    /// </summary>
    static JsonNode Stats(WireClient player) => player.Call("/statistics/setScore")["stats"]!;

    static IEnumerable<string> AreasOf(WireClient player) => Stats(player)["week"]!.AsObject().Select(area => area.Key);

    /// <summary>
    /// Players carry a nickName and clans a name, so one of the two fills Name.
    /// </summary>
    static List<Row> Rows(WireClient player, string period, string area) =>
        [
            .. Stats(player)[period]![area]!["leaderBoard"]!
                .AsArray()
                .Select(row => new Row(
                    (int)row!["id"]!,
                    (string)(row["nickName"] ?? row["name"])!,
                    (int)row["place"]!,
                    (int)row["score"]!
                )),
        ];

    /// <summary>
    /// Loading the profile also collects the prizes, so a second call gives an empty list. A world
    /// prize has no name, which leaves two spaces in "world  1 40 Gold".
    /// </summary>
    static List<string> PrizesOf(WireClient player) =>
        [
            .. from area in player.LoadProfile()["weeklyAwards"]?.AsObject() ?? []
            from prize in area.Value!.AsArray()
            select $"{area.Key} {prize["name"]} {prize["place"]} {prize["price"]!["value"]} {prize["price"]!["currency"]}",
        ];

    /// <summary>
    /// Opens the file beside a server that may be running; without pooling no handle stays behind
    /// to hinder a restart or the removal of the folder.
    /// </summary>
    static void Execute(ScratchFolder folder, string sql)
    {
        using var connection = new SqliteConnection(
            $"Data Source={Path.Combine(folder.Path, "jorvat.db")};Pooling=false"
        );
        connection.Open();
        new SqliteCommand(sql, connection).ExecuteNonQuery();
    }

    /// <summary>
    /// A record, because Distinct and the assertions rely on comparison by value.
    /// </summary>
    sealed record Row(int Id, string Name, int Place, int Score);
}
