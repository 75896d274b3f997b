/*
 * Puts a squad into trouble, mostly in the hangar: missing readiness or fuel, reloaded scenes,
 * vanished clients, a restarted server, lost answers and commands out of place. The tests mostly
 * start from SquadRig.Formed, cause one fault and then check what each player reads, who is still
 * a member and, where it matters, what the backend allows. Many end by forming a new squad or by
 * IsAlone, to show that nothing is left over. The time limits are part of what is tested, so
 * changing a timeout in the game can make a test here fail.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Relay.Rooms;
using Jorvat.Scenes.Ui;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;
using static Jorvat.Tests.Squads.SquadRig;

namespace Jorvat.Tests.Squads;

/// <summary>Whatever goes wrong in the hangar ends in a state that the players can read.</summary>
public sealed class SquadTroubleTests
{
    [Fact]
    public void The_battle_waits_for_readiness_and_fuel_and_is_called_off_with_the_map_page()
    {
        using var rig = new SquadRig().Formed(isReady: false);
        var (captain, mate) = (rig.Captain, rig.Mate);
        rig.OpenMapPage();
        // Nobody clicks anything. With a mate who is not ready, the captain is taken back to the
        // main menu in time, and the mate must leave the preparing state as well.
        captain.Until(() => GUIPager.ActivePageName == GUIPager.MainMenu, 45);
        rig.Bed.Pass(1);
        Assert.Equal(RelaySquadController.State.InSquadState, StateOf(mate));

        rig.OpenMapPage();
        // A squad fights in teams, so a label stands where the choice of modes would be.
        Assert.Equal((true, false), (captain.Sees("lblSquadMode"), captain.Sees("Modes")));
        captain.Play("click btnTakeMap").Until(() => Multiplayer.InRoom, 10);
        captain.Play("wait 0.5 click ConsumablesPage/btnToBattle");
        Assert.True(captain.Get(() => MessageBox.IsShown));
        // The mate can walk to the last page by himself, but the button there only tells him that
        // it is blocked, and he stays on the page.
        mate.Play("click btnToBattle wait 0.5 click ConsumablesPage/btnToBattle");
        Reads(mate, "squadBlockStartButtonMessage");
        Assert.Equal("ConsumablesPage", mate.Play("wait 0.5").Get(() => GUIPager.ActivePageName));
        OpenWindow(mate.Play("click btnBack wait 0.2"));
        mate.Play("click btnSquadReady");
        captain.Until(() => SquadFacade.IsAllPlayersReady, 10);
        rig.Bed.Pass(0.5);
        // The captain's box closes by itself once the mate is ready.
        Assert.False(captain.Get(() => MessageBox.IsShown));

        Array.ForEach(rig.All, player => player.ExpectedFaults.Add("не хватает топлива"));
        // Half a unit does not pay for the battle. Both players must read the name of the one who
        // lacks fuel, and the attempt ends with the squad intact and the captain free to try
        // again.
        mate.Do(() => ProfileInfo.Fuel = 0.5);
        captain.Play("wait 0.5 click ConsumablesPage/btnToBattle");
        var name = rig.Bed.Backend.Read(2).NickName;
        Assert.All(rig.All, player => Reads(player, "squadNotEnoughFuel", name: name));
        Assert.All(rig.All, player => Assert.Equal([1, 2], MembersOf(player)));
        Assert.False(captain.Get(() => HangarController.Instance!.IsBattleEntering));
    }

    [Fact]
    public void A_squad_fights_in_teams_whatever_hangar_or_profile_loads_anew()
    {
        using var rig = new SquadRig().Formed();
        var captain = rig.Captain;
        captain.Do(() =>
        {
            HangarController.IsHangarReloadRequired = true;
            Stage.Load(Stage.SceneName);
        });
        captain.Play("wait 2 until page MainMenu wait 6");
        rig.OpenMapPage();
        Assert.Equal((true, false), (captain.Sees("lblSquadMode"), captain.Sees("Modes")));

        // A profile that arrives with another mode must change neither the page nor the mode in
        // use.
        captain.Do(() => ProfileInfo.ApplyProfileChanges(new() { ["GameMode"] = (int)GameData.GameMode.Deathmatch }));
        Assert.Equal((true, false), (captain.Sees("lblSquadMode"), captain.Sees("Modes")));
        Assert.Equal(GameData.GameMode.Team, captain.Get(() => GameData.Mode));
    }

    [Theory]
    [InlineData(false, 45), InlineData(true, 65)]
    public void A_captain_who_vanishes_takes_the_squad_with_him(bool onMapPage, double within)
    {
        using var rig = new SquadRig().Formed();
        if (onMapPage)
            rig.OpenMapPage();
        rig.Captain.Kill();

        // The squad must survive the first 35 seconds in both cases. Of the whole limit, 10
        // seconds are then left in the main menu and 30 on the map page, where the wait is longer.
        rig.Bed.Pass(35);
        Assert.Equal([1, 2], MembersOf(rig.Mate));
        Reads(rig.Mate, "squadDissolvedText", within - 35);
        IsAlone(rig.Mate);
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void Whoever_starts_his_game_again_reads_that_his_place_is_gone(int restarted)
    {
        using var rig = new SquadRig().Formed();
        var (player, other) = (rig.All[restarted], rig.All[1 - restarted]);
        other.ExpectedFaults.Add("Player 2 disconnected");
        player.Kill();

        player.Restart().Play("until page MainMenu");
        Reads(player, "squadPlaceLost");
        // Without its captain the squad ends, but without the mate it goes on with the captain
        // alone.
        if (player == rig.Captain)
            Reads(other, "squadDissolvedText", within: 40);
        else
            other.Until(() => SquadFacade.Players.Count == 1, 40);
        rig.PlayAll("go home");
        // In the second case the captain still has his squad. Leaving it brings both cases to the
        // same state before a new one is formed.
        rig.Captain.Do(SquadFacade.LeaveSquad);
        rig.Bed.Pass(6);
        rig.Formed();
    }

    [Fact]
    public void A_member_without_money_finds_his_squad_after_his_hangar_was_loaded_anew_and_must_be_ready_again()
    {
        // With this price and no silver the mate could not pay for joining again, so he has to
        // find his place without being charged.
        using var rig = new SquadRig(tune: tuning => tuning["options"]!["Platoons"]!["price"]!["value"] = 70).Formed();
        rig.Bed.Backend.Edit(2, player => player.Silver = 0);
        rig.Mate.Do(() =>
        {
            ProfileInfo.IsOutOfStep = true;
            HangarController.IsHangarReloadRequired = true;
            Stage.Load(Stage.SceneName);
        });

        // Loading the hangar anew costs him his readiness, and the captain must learn of it soon.
        rig.Captain.Until(() => !SquadFacade.IsAllPlayersReady, 5);
        rig.Mate.Play("wait 2 until page MainMenu wait 6");
        Assert.Equal(0, rig.Mate.Get(() => ProfileInfo.Silver));
        rig.GetReady();
        rig.Fight();
    }

    [Fact]
    public void A_member_who_vanishes_is_dropped_here_and_on_the_backend()
    {
        using var rig = new SquadRig().Formed();
        rig.Captain.ExpectedFaults.Add("Player 2 disconnected");
        rig.Mate.Kill();

        // The captain's list and the backend's are separate. After the list has shrunk, the
        // backend must refuse the mate's id for that room too.
        rig.Captain.Until(() => SquadFacade.Players.Count == 1, 45);
        rig.Bed.Pass(1);
        Assert.False(rig.Bed.Backend.MayEnterRoom("2", rig.Captain.Get(() => Multiplayer.Room!.Name)));
    }

    [Theory]
    [InlineData(1), InlineData(60)]
    public void A_restart_of_the_server_ends_the_squad_with_a_box_and_a_new_one_can_be_formed(double downtime)
    {
        using var rig = new SquadRig().Formed();
        rig.Captain.Play("choose 701 Team wait 1");
        Array.ForEach(
            rig.All,
            player => player.ExpectedFaults.AddRange([Reconnecting, "Не смог распустить взвод", "/player/log"])
        );

        rig.Bed.StopServer();
        rig.Bed.Pass(downtime);
        // An outage of one second passes without a box, while one of 60 seconds has already
        // brought one before the server is back.
        Assert.Equal(downtime > 30, rig.Mate.Get(() => MessageBox.IsShown));
        rig.Bed.StartServer();

        foreach (var player in rig.All)
        {
            // Waits for this very text, because another box may be open at that moment.
            player.Until(() => MessageBox.Instance!.data?.text == Localizer.GetText("squadDissolvedText"), 20);
            Reads(player, "squadDissolvedText");
            IsAlone(player);
        }
        rig.PlayAll("go home");
        rig.Formed();
    }

    [Fact]
    public void A_member_who_is_removed_during_a_battle_reads_it_back_in_the_hangar()
    {
        using var rig = new SquadRig().Formed();
        rig.Fight();
        // The kick reaches a mate who is still fighting. It must not tear him out of the battle,
        // so the box waits until he is back in the hangar.
        rig.Captain.Play("go home").Do(() => SquadFacade.KickPlayer(SquadFacade.GetPlayerByID(2)!));
        rig.Bed.Pass(1);
        Assert.True(rig.Mate.Get(() => GameData.InBattle));

        rig.Mate.Play("hold Escape 0.1 wait 0.5 click btnExitToHangar");
        Reads(rig.Mate, "squadDissolvedText", within: 60);
        IsAlone(rig.Mate);
    }

    [Fact]
    public void A_failed_creation_closes_the_window_and_its_leftover_is_cleared_away()
    {
        using var rig = new SquadRig(players: 1);
        var player = rig.Captain;
        player.ExpectedFaults.Add("Не смог создать взвод");
        // The answer is lost, not the request: the backend has made the squad although the player
        // is told that it failed. The next save clears this remainder away, as the two checks of
        // MayEnterRoom show.
        player.Web.LosesAnswer = path => path == "/platoons/add/platoon";

        OpenWindow(player);
        Reads(player, "RequestUnanswered");
        IsAlone(player);

        Assert.True(rig.Bed.Backend.MayEnterRoom("1", "squad_1"));
        player.Do(() => ProfileInfo.SaveToServer());
        rig.Bed.Pass(1);
        Assert.False(rig.Bed.Backend.MayEnterRoom("1", "squad_1"));
    }

    [Fact]
    public void An_invitation_is_declined_or_ignored_or_comes_too_late()
    {
        using var rig = new SquadRig();
        var guest = rig.Mate;
        rig.Create();

        rig.Invite(guest);
        OpenWindow(rig.Captain);
        Assert.True(Shows(rig.Captain, "Awaited"));
        // Visits the guest's pages with the invitation open. A covered button would add its own
        // text to the list, so the comparison also proves that the panel covers none.
        var hiding = ScreenChecks.OnEveryPage(guest, WhereInvitationHides);
        Assert.Equal([ConsumablesPage.PageName], hiding.Distinct());
        guest
            .Play("go home")
            .Do(() => Stage.Find("MainMenu/Wrapper")!.Holding(Kit.Text("Speech", "...").At(-300, -300)));
        guest.Play("wait 0.5 click btnSquadDecline wait 0.5");
        // Both clients learn of the refusal from the backend's next answer, which saving brings
        // about.
        Array.ForEach(rig.All, player => player.Do(() => ProfileInfo.SaveToServer()));
        rig.Bed.Pass(1);
        Assert.Equal((false, false), (Shows(guest, "SquadInvitation"), Shows(rig.Captain, "Awaited")));

        rig.Invite(guest);
        guest.Play("click btnSquadIgnore");
        rig.Invite(guest);
        Assert.False(Shows(guest, "SquadInvitation"));

        // A hundred leaps of 3 seconds with 0.05 seconds of play after each make 305 seconds, by
        // which the ignoring has ended. The clients run between the leaps. The second loop lets
        // the same time pass for an open invitation, which must then vanish.
        for (var leap = 0; leap < 100; leap++, rig.Bed.Pass(0.05))
            rig.Bed.Skip(TimeSpan.FromSeconds(3));
        rig.Invite(guest);
        Assert.True(Shows(guest, "SquadInvitation"));
        for (var leap = 0; leap < 100; leap++, rig.Bed.Pass(0.05))
            rig.Bed.Skip(TimeSpan.FromSeconds(3));
        guest.Until(() => !ScreenReport.IsShown("SquadInvitation"), 15);

        rig.Invite(guest);
        // The squad ends while the invitation is still open on the guest's screen, so accepting
        // comes too late and must leave him alone.
        rig.Captain.Do(SquadFacade.LeaveSquad);
        guest.ExpectedFaults.Add("Не смог принять приглашение");
        guest.Play("click btnSquadAccept");
        Reads(guest, "squadDissolvedText");
        IsAlone(guest);

        rig.Bed.Pass(5);
        rig.Create();
        rig.Invite(guest);
        rig.Captain.Do(SquadFacade.LeaveSquad);
        rig.Bed.Pass(0.5);
        guest.Do(() => ProfileInfo.SaveToServer());
        guest.Until(() => !ScreenReport.IsShown("SquadInvitation"), 2);
    }

    [Fact]
    public void An_invitation_goes_with_the_server_that_made_it()
    {
        using var rig = new SquadRig();
        rig.Create();
        rig.Invite(rig.Mate);
        Assert.True(Shows(rig.Mate, "SquadInvitation"));

        rig.Captain.ExpectedFaults.Add(Reconnecting);
        rig.Bed.StopServer();
        rig.Bed.StartServer();
        // The restarted backend no longer knows the invitation, and its next answer takes it off
        // the screen.
        rig.Mate.Do(() => ProfileInfo.SaveToServer());
        rig.Mate.Until(() => !ScreenReport.IsShown("SquadInvitation"), 2);
    }

    /// <summary>The page, if the invitation gives way on it. Anywhere else it must leave every button free.</summary>
    static List<string> WhereInvitationHides(GameClient guest) =>
        [
            .. guest
                .Play("wait 0.2")
                .Get(() =>
                {
                    // A hidden panel yields the page's name. A visible one yields a line for each
                    // item it overlaps, apart from backdrops and its own parts, so an empty list
                    // means that all is free.
                    if (!ScreenReport.IsShown("SquadInvitation"))
                        return new[] { GUIPager.ActivePageName! };
                    var panel = ScreenReport.Named("SquadInvitation").Single();
                    var area = panel.Require<Widget>().ScreenRect;
                    return
                    [
                        .. UiTree
                            .InView<UiItem>()
                            .Where(item => !item.IsBackdrop && !item.SceneObject.IsWithin(panel))
                            .Where(item => item.ScreenRect.Overlaps(area))
                            .Select(item => $"{GUIPager.ActivePageName}: {item.SceneObject.Name} is covered"),
                    ];
                }),
        ];

    [Fact]
    public void Forged_commands_stale_lists_and_nonsense_change_nothing()
    {
        using var rig = new SquadRig(players: 3).Formed();
        var (captain, forger, third) = (rig.Captain, rig.Mate, rig.All[2]);

        forger.Do(() =>
        {
            // The forger is an ordinary member, so commands that belong to the captain must have
            // no effect when he sends them.
            SquadFacade.SquadController!.SendCommandToAll(Command.KICK, 3);
            SquadFacade.SquadController.SendCommandToAll(Command.DISSOLVE_SQUAD);
            SquadFacade.SquadController.SendCommandToAll(Command.NOT_ENOUGH_FUEL, 99);
            // These two carry the ids of the captain and of the third as their sender, although
            // the second raises them.
            Multiplayer.Raise(2, new SendData(1, Command.DISSOLVE_SQUAD, null), Receivers.All);
            Multiplayer.Raise(2, new SendData(3, Command.Leave, null), Receivers.All);
            Multiplayer.SetOwnProperty("FUEL", "plenty");
        });
        captain.Do(() =>
        {
            // In milliseconds, hence the factor 1000. The empty list is marked as a minute old, so
            // it must not replace the newer one.
            var aMinuteAgo = ((long)GameData.CorrectedCurrentTimeStamp - 60) * 1000;
            // Even from the captain, a call to battle at this point and command 12 must leave the
            // others in InSquadState.
            SquadFacade.SquadController!.SendCommandToOthers(Command.GO_TO_BATTLE, 701);
            SquadFacade.SquadController.SendCommandToOthers((Command)12);
            foreach (
                var changes in new[]
                {
                    $$"""{"Platoons": [], "PlatoonsRevision": {{aMinuteAgo}}}""",
                    """{"Platoons": [{"id": 1, "player": {"id": 1}}]}""",
                    """{"Platoons": [{"id": 1, "player": {"id": 1}, "data": {"players": [{"id": "2"}, 7], "invited": [3]}}]}""",
                }
            )
                ProfileInfo.ApplyProfileChanges(Json.ParseObject(changes)!);
        });
        rig.Bed.Pass(1);

        foreach (var player in rig.All)
        {
            Assert.Equal([1, 2, 3], MembersOf(player));
            Assert.Equal(RelaySquadController.State.InSquadState, StateOf(player));
            Assert.False(player.Get(() => MessageBox.IsShown));
        }

        third.Play("click btnSquadLeave wait 1");
        third.Do(() => GameManager.Instance!.ConnectToRelay());
        third.Until(() => Multiplayer.InLobby, 5);
        // After leaving, the third tries to enter the squad's room directly by its name and must
        // not be let in.
        third.Do(() => Multiplayer.JoinOrCreateRoom("squad_1", new()));
        rig.Bed.Pass(1);
        Assert.False(third.Get(() => Multiplayer.InRoom));
        Assert.Equal([1, 2], MembersOf(captain));
    }

    [Fact]
    public void A_captain_who_changes_his_account_dissolves_the_squad_first()
    {
        using var rig = new SquadRig().Formed();

        rig.Captain.Do(() =>
        {
            ProfileInfo.profileId = 77;
            Dispatcher.Send(EventId.ProfileInfoLoadedFromServer, new EventInfo_SimpleEvent());
        });

        // Two seconds are far less than the time after which a vanished captain is given up, so
        // the squad must be dissolved by an explicit message.
        Reads(rig.Mate, "squadDissolvedText", within: 2);
        Assert.Equal(77, rig.Captain.Get(() => SquadFacade.MyPlayer!.ID));
    }
}
