/*
 * Checks how a player is matched: the level of his room, the choice among listed rooms, the rooms
 * to avoid for a time, and his team. The level and room tests call MatchMaker with rules or
 * listings made here. Those that choose a room must first join a lobby on an in-memory relay and
 * choose a mode, and the team test opens an offline room instead. MatchMaker keeps its rules,
 * lists and team counts in static state, so each test runs inside Isolated.Run.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Platform;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using static Jorvat.Game.Data.GameData;

namespace Jorvat.Tests.Battle;

public sealed class MatchMakerTests
{
    /// <summary>
    /// With no battles the first rule gives group 5 the levels 5, 6 and 7. Ten battles already fall
    /// under the second rule, since a limit is exclusive, and group 3 gets 1 or 2. Beyond the last
    /// limit, 500 battles give level 1.
    /// </summary>
    [Theory]
    [InlineData(5, 0, "5 6 7")]
    [InlineData(2, 0, "2 3 4")]
    [InlineData(3, 10, "1 2")]
    [InlineData(3, 500, "1")]
    [InlineData(1, 0, "100")]
    public void The_room_level_follows_the_rule_for_the_players_battles(int group, int battles, string levels) =>
        Isolated.Run(() =>
        {
            // Before any rules are set, the group comes back unchanged.
            Assert.Equal(4, MatchMaker.GetMatchmakingGroup(4));
            MatchMaker.SetMatchmakerRules(
                (List<object?>)
                    Json.Parse(
                        """
                        [{"battlesLimit":10,"normalRoomChance":1,"nextRoomChance":1,"afterNextRoomChance":1},
                         {"battlesLimit":20,"beforeLastRoomChance":1,"lastRoomChance":1},
                         {"battlesLimit":30}]
                        """
                    )!
            );
            ProfileInfo.vehicleUpgrades[ProfileInfo.CurrentVehicle] = VehicleUpgrades.FromDictionary([]);
            // The rule is picked by the battles of the current vehicle.
            ProfileInfo.vehicleUpgrades[ProfileInfo.CurrentVehicle].battlesCount = battles;
            Isolated.TakeErrors();

            // The level is drawn by chance. In 200 draws, missing one of three equally likely
            // levels has odds of about (2/3)^200, so the test is stable in practice.
            var drawn = Enumerable.Range(0, 200).Select(_ => MatchMaker.GetMatchmakingGroup(group));

            Assert.Equal(levels, string.Join(' ', drawn.Distinct().Order()));
        });

    /// <summary>
    /// In deathmatch the room with 3 players wins over the one with 5. In team mode a player from
    /// "us" counts as a regular and goes where regulars are 1 to 3, one from "ru" where russians
    /// are 1 to 5. No room has an entry for "de", so there is none for him.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Deathmatch, "us", "emptier")]
    [InlineData(GameMode.Team, "us", "short of regulars")]
    [InlineData(GameMode.Team, "ru", "short of russians")]
    [InlineData(GameMode.Team, "de", null)]
    public void The_room_that_needs_the_player_most_is_chosen(GameMode mode, string country, string? expected) =>
        Isolated.Run(() =>
        {
            JoinLobby();
            Choose(mode);
            ProfileInfo.CountryCode = country;
            // Countries named here are counted on their own, and the others together under "**".
            MatchMaker.SetSpecialCountries(["ru", "de"]);
            // The closed room and those of another level or map have a single player each, so they
            // would look emptiest if they were not ruled out.
            RoomInfoManager.RoomsUpdated([
                Room("fuller", GameMode.Deathmatch, 5),
                Room("emptier", GameMode.Deathmatch, 3),
                Room("closed", GameMode.Deathmatch, 1) with
                {
                    IsOpen = false,
                },
                Room("other level", GameMode.Deathmatch, 1, level: 3),
                Room("other map", GameMode.Deathmatch, 1, map: 702),
                Room("kept for bots", GameMode.Team, 7, regulars: 1, russians: 6),
                Room("short of regulars", GameMode.Team, 4, regulars: 1, russians: 3),
                Room("short of russians", GameMode.Team, 6, regulars: 5, russians: 1),
                Room("even", GameMode.Team, 2, regulars: 1, russians: 1),
            ]);

            Assert.Equal(expected, MatchMaker.SelectRoom(701, "other level", out _, 2));
        });

    [Fact]
    public void Full_rooms_are_passed_over_but_after_two_dead_ones_the_player_opens_his_own_for_a_while() =>
        Isolated.Run(() =>
        {
            JoinLobby();
            Choose(GameMode.Deathmatch);
            RoomInfoManager.RoomsUpdated(
                Enumerable.Range(1, 6).Select(number => Room($"room {number}", GameMode.Deathmatch, 1))
            );

            // Three full rooms only drop out of the choice and do not count towards the two dead
            // ones.
            foreach (var full in (string[])["room 1", "room 2", "room 3"])
                MatchMaker.Avoid(full);
            MatchMaker.AvoidAsDead("room 4");
            Assert.Equal("room 5", Chosen());
            MatchMaker.AvoidAsDead("room 5");
            // Room 6 was never avoided, yet the second dead room makes the answer null, which
            // tells the player to open his own.
            Assert.Null(Chosen());
            // After eleven minutes both kinds of avoidance have lapsed, and the first room is
            // chosen again.
            Isolated.Clock.Advance(TimeSpan.FromMinutes(11));
            Assert.Equal("room 1", Chosen());

            static string? Chosen() => MatchMaker.SelectRoom(701, null, out _, 2);
        });

    /// <summary>
    /// Two players against one send the newcomer to team 1, and a tie to team 0. Ids from 900 are
    /// not counted as players but do take places: alone he joins team 0, where one player is, but
    /// with two mates he needs three places and goes to team 1. The last case has no room for two
    /// on either side and gives -1.
    /// </summary>
    [Theory]
    [InlineData("1 2", "3", 0, 1)]
    [InlineData("1", "2", 0, 0)]
    [InlineData("1 900 901 902", "2 3", 0, 0)]
    [InlineData("1 900 901 902", "2 3", 2, 1)]
    [InlineData("1 2 3 4", "5 6 7 8", 1, -1)]
    public void A_newcomer_and_his_mates_go_where_there_are_fewer_players_and_places_for_all(
        string first,
        string second,
        int mates,
        int team
    ) =>
        Isolated.Run(() =>
        {
            // The room's properties carry RoomCountryInfo, so the type is registered before the
            // room is made.
            Multiplayer.RegisterType(82, RoomCountryInfo.Serialize, RoomCountryInfo.Deserialize);
            Choose(GameMode.Team);
            Multiplayer.IsOffline = true;
            MatchMaker.CreateRoom(701, 1);
            Isolated.Tick(5);
            MatchMaker.PlayersCountByTeams[0].AddRange(first.Split(' ').Select(int.Parse));
            MatchMaker.PlayersCountByTeams[1].AddRange(second.Split(' ').Select(int.Parse));
            var before = MatchMaker.CountTeamMembers(true).Sum();

            Assert.Equal(
                team,
                MatchMaker.GetTeamForNewPlayer(new() { playerId = 20 }, [.. Enumerable.Range(21, mates)])
            );
            // A successful choice holds places at once for the newcomer and his mates, so the
            // count grows by 1 + mates. A refusal must leave it as it was.
            Assert.Equal(team < 0 ? before : before + 1 + mates, MatchMaker.CountTeamMembers(true).Sum());
        });

    static void JoinLobby()
    {
        // The transport must be set before Connect. Each step is asynchronous and needs ticks to
        // finish before the next one is asked for.
        Multiplayer.Transport = new MemoryNetwork(Isolated.Clock, HubSettings.Trusting).Connect;
        Multiplayer.Settings.UserId = "1";
        Multiplayer.Connect();
        Isolated.Tick(5);
        Multiplayer.JoinLobby();
        Isolated.Tick(5);
    }

    static void Choose(GameMode mode)
    {
        ProfileInfo.accomplishedTutorials[Tutorials.battleTutorial] = true;
        gameModes = [mode];
        GameData.Mode = mode;
    }

    /// <summary>
    /// The number of players is not worked out from the country counts, so a caller in team mode
    /// keeps them in step, as in 7 = 1 + 6.
    /// </summary>
    static RoomListing Room(
        string name,
        GameMode mode,
        int players,
        int regulars = 0,
        int russians = 0,
        int level = 2,
        int map = 701
    ) =>
        new(
            name,
            players,
            10,
            true,
            new()
            {
                [RoomKeys.Map] = map,
                [RoomKeys.Level] = level,
                [RoomKeys.Mode] = (int)mode,
                [RoomKeys.Countries] = new RoomCountryInfo[] { new("**", regulars), new("ru", russians) },
            }
        );
}
