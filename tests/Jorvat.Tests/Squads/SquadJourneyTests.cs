/*
 * Plays the life of a squad from the first invitation to the parting, with several game clients on
 * one test server. SquadRig supplies the clients and the common steps, and the tests add the
 * trouble: a slow and lossy line, bots, a killed client or a lost request. Results are read on the
 * clients themselves and, for fuel, from the backend's records, where the captain has id 1 and the
 * first mate id 2. The helpers at the end take an invitation through the chat and find a member's
 * row in the squad window.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Playtest;
using Jorvat.Server.Friends;
using Jorvat.Tests.Chat;
using static Jorvat.Tests.Squads.SquadRig;

namespace Jorvat.Tests.Squads;

public sealed class SquadJourneyTests
{
    [Fact]
    public void Three_friends_fight_two_battles_together_on_a_bad_line_and_then_part()
    {
        using var rig = new SquadRig(players: 3);
        var (captain, second, third) = (rig.Captain, rig.All[1], rig.All[2]);
        rig.SpoilNetwork();
        rig.Create();
        // The second has to say something first, so that the captain finds him in the country's
        // chat.
        InviteFromChat(rig, second.OpenChat("tabCountry").Say("Take me along"), "tabCountry");
        // The third is invited from the list of friends, so the friendship is written straight
        // into the database, once for each direction.
        foreach (var (player, other) in new[] { (1, 3), (3, 1) })
            rig.Bed.Backend.Database.SetStatus(player, other, FriendStatus.Accepted, rig.Bed.Backend.Now);
        InviteFromChat(rig, third.OpenChat("tabFriends"), "tabFriends");
        rig.GetReady();
        OpenWindow(captain);
        // Three members fill the squad, so the button for adding one is gone. It comes back below,
        // after the kick.
        Assert.False(Shows(captain.Fits(), "btnSquadAdd"));
        second.Fits();

        for (var battle = 0; battle < 2; battle++)
        {
            rig.Fight();
            // The second is home long before his captain, whose absence must not end the squad.
            second.Play("go home");
            rig.PlayAll("go home");
            // Each must be back in the squad's room and see nobody in battle any more. The lists
            // of members are compared only then, since the players come home at different times.
            foreach (var player in rig.All)
                player.Until(() => Multiplayer.InRoom && !SquadFacade.SquadController!.SquadPlayersInBattle, 10);
            Assert.All(rig.All, player => Assert.Equal([1, 2, 3], MembersOf(player)));
            rig.GetReady();
        }

        second.ExpectedFaults.Add(Reconnecting);
        // A cut of 45 seconds must not cost the second his place. Only he presses the ready button
        // again, although GetReady waits for all, so the third must have stayed ready throughout.
        second.CutLinks();
        rig.Bed.Pass(45);
        Assert.All(rig.All, player => Assert.Equal([1, 2, 3], MembersOf(player)));
        rig.GetReady(second);

        OpenWindow(captain);
        // The rows share the name Member. Renaming the one of player 3 gives the click script a
        // name that is unique.
        captain.Do(() => ScreenReport.Named("Member").Single(row => IsRowOf(row, 3)).Name = "Third");
        captain.Play("click Third click KickButton");
        Reads(third, "squadOnKickMessage");
        IsAlone(third);
        second.Until(() => SquadFacade.Players.Count == 2, 10);

        captain.Play("until shown btnSquadAdd click btnSquadDissolve");
        Reads(second, "squadDissolvedText");
        Assert.All(rig.All, IsAlone);
        Assert.True(Shows(second, "btnToBattle"));
    }

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    [InlineData(6), InlineData(7), InlineData(8), InlineData(9), InlineData(10)]
    public void A_squad_lands_in_one_room_and_one_team(int seed)
    {
        using var rig = new SquadRig(players: 3, seed);
        rig.SpoilNetwork();
        rig.Formed().Fight();
    }

    [Theory]
    [InlineData(5), InlineData(9)]
    public void Bots_make_way_for_a_squad_in_a_running_battle(int mostBots)
    {
        using var rig = new SquadRig(
            players: 3,
            tune: tuning => tuning["options"]!["BotSettings"]!["maxBotCount"] = mostBots
        );
        rig.SpoilNetwork();
        rig.Formed();
        rig.Bed.Join().Play("battle 701 Team wait 5");
        rig.Bed.Join().Play("battle 701 Team");

        rig.Fight();
        rig.Bed.Pass(10);

        // Two players were there before and the squad adds three, which makes 5. The teams have
        // five vehicles each, ten in all, so five places are left for bots whether the limit is 5
        // or 9.
        Assert.Equal(5, rig.Captain.Get(() => Multiplayer.Room!.PlayerCount));
        Assert.Equal([5, 5], rig.Captain.Get(() => MatchMaker.CountTeamMembers(livePlayers: false)));
    }

    [Fact]
    public void A_member_follows_to_a_map_above_his_level_and_pays_its_price_whatever_he_chose_last()
    {
        using var rig = new SquadRig();
        // So little experience puts map 708 above the mate's level. His last choice is set to
        // another map, to show that following the captain neither uses nor overwrites it.
        rig.Bed.Backend.Edit(2, player => player.Experience = 600);
        rig.Formed();
        rig.Mate.Do(() => ProfileInfo.lastMapId = (int)GameManager.MapId.random_map);
        var fuel = rig.Bed.Backend.Read(2).Fuel;

        rig.Fight(708);

        // The price is 2, against 1 for map 701 in the test of the returned fuel. The tolerance
        // allows for small changes of the fuel in the meantime.
        Assert.Equal(2, fuel - rig.Bed.Backend.Read(2).Fuel, tolerance: 0.2);
        Assert.Equal((int)GameManager.MapId.random_map, rig.Mate.Get(() => ProfileInfo.lastMapId));
    }

    [Fact]
    public void A_squad_that_does_not_gather_is_told_so_and_goes_home()
    {
        using var rig = new SquadRig().Formed();
        rig.SetOff();
        rig.Mate.Kill();

        Reads(rig.Captain, "squadCaptainHaveProblem", within: 60);
        rig.Captain.Play("until scene Hangar until page MainMenu");
        // Home again means back in the squad's own room and not merely in the hangar.
        rig.Captain.Until(() => Multiplayer.Room?.Name == SquadFacade.SquadController!.SquadRoomName, 10);
        Assert.False(rig.Captain.Get(() => GameData.InBattle || SquadFacade.IsAllPlayersReady));
    }

    [Fact]
    public void A_member_whose_captain_does_not_get_into_the_battle_has_his_fuel_again()
    {
        using var rig = new SquadRig().Formed();
        var fuel = rig.Bed.Backend.Read(2).Fuel;
        // The captain's start is lost on the way to the backend, while the mate's goes through.
        // The mate has therefore paid when the battle's options reach him, and must get the fuel
        // back once the captain fails to appear.
        rig.Captain.Web.LosesRequest = path => path == "/battle/start";
        rig.Captain.ExpectedFaults.Add("The connection to the relay was lost");

        rig.SetOff();
        rig.Mate.Until(() => GameManager.BattleOptionsReceived, 60);
        Assert.Equal(1, fuel - rig.Bed.Backend.Read(2).Fuel, tolerance: 0.2);
        Reads(rig.Mate, "squadCaptainHaveProblem", within: 60);
        rig.Mate.Play("until scene Hangar until page MainMenu");
        Assert.Equal(fuel, rig.Bed.Backend.Read(2).Fuel, tolerance: 0.2);
    }

    [Fact]
    public void A_captain_who_never_comes_home_is_waited_for_longer_than_a_battle_but_not_for_ever()
    {
        using var rig = new SquadRig().Formed();
        rig.Fight();
        rig.Mate.Play("go home");
        rig.Captain.Kill();

        // The wait has to outlast a battle: after 500 seconds the squad still stands, and within
        // 60 more it must be dissolved.
        rig.Bed.Pass(500);
        Assert.Equal([1, 2], MembersOf(rig.Mate));
        Reads(rig.Mate, "squadDissolvedText", within: 60);
        IsAlone(rig.Mate);
    }

    /// <summary>
    /// The guest must already be found under the given tab. The captain's box names him by his real
    /// name, unlike in SquadRig.Invite, which makes one up.
    /// </summary>
    static void InviteFromChat(SquadRig rig, GameClient guest, string tab)
    {
        OpenWindow(rig.Captain);
        rig.Captain.Play($"click btnSquadAdd wait 0.5 click {tab} wait 0.5 click btnInviteToSquad");
        Reads(rig.Captain, "lblSquadInviteSend", name: guest.Get(() => ProfileInfo.PlayerName));
        guest.Until(() => ScreenReport.IsShown("SquadInvitation"), 6);
        rig.Accept(guest.Fits());
    }

    static bool IsRowOf(SceneObject row, int id) => row.Require<PlayerView>().GetPlayer()!.ID == id;
}
