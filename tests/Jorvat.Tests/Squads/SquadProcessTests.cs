/*
 * Runs a captain and a mate as two separate processes against one server and compares the room and
 * team that each prints. Lead and Follow are the child programs: they share no memory, so they
 * meet through the server alone and report to the test in lines of text. The mate is started first
 * and the captain only after the line "waiting", because the captain's invitation goes to id 1.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Playtest;
using Jorvat.Tests.Desktop;
using static Jorvat.Tests.Battle.RealTimeGame;

namespace Jorvat.Tests.Squads;

public sealed class SquadProcessTests
{
    [Fact]
    public void A_squad_of_two_real_processes_reaches_one_team_over_udp()
    {
        using var server = StartServer();

        using var mate = ChildProgram.Method(Follow, PortsOf(server));
        Assert.Equal("waiting", mate.ReadLine());
        using var captain = ChildProgram.Method(Lead, PortsOf(server));

        var place = captain.ReadLine();
        Assert.Matches(@"^room-\d+, team [01]$", place);
        Assert.Equal(place, mate.ReadLine());
    }

    static void Lead(string ports)
    {
        using var folder = new ScratchFolder();
        Start(ports, folder);
        InHangar(SquadFacade.CreateSquad);
        After(() => Multiplayer.InRoom, () => SquadFacade.SendInviteTo(new(1, "mate")));
        After(
            () => SquadFacade.Players.Count == 2 && SquadFacade.IsAllPlayersReady,
            () => HangarController.Instance!.EnterBattle(GameManager.MapId.scnb_Jorvat_1)
        );
        TellPlace();
    }

    static void Follow(string ports)
    {
        using var folder = new ScratchFolder();
        Start(ports, folder);
        HttpInviteController.Invite? invitation = null;
        // Subscribed before the hangar is ready, so that no invitation can arrive unheard.
        SquadFacade.OnInvitedToSquad += invite => invitation = invite;
        InHangar(() =>
        {
            // Invitations come with the backend's answers, so the mate saves on each tick to
            // receive one while he waits.
            HangarController.OnTimerTick += _ => ProfileInfo.SaveToServer();
            Console.WriteLine("waiting");
        });
        After(() => invitation is not null, () => SquadFacade.InviteController!.AcceptInvite(invitation!));
        After(() => Multiplayer.InRoom, SquadWindow.OnReadyButton);
        TellPlace();
    }

    static void InHangar(Action act) =>
        After(
            () => HangarController.Instance is { IsInitialized: true },
            () =>
            {
                // The squad's waits must not run out sooner than they do for players.
                Time.Scale = 1;
                act();
            }
        );

    static void TellPlace()
    {
        After(
            () => BattleController.PlayerInBattle && BattleController.allVehicles.Count == 2,
            () => Console.WriteLine($"{Multiplayer.Room!.Name}, team {BattleController.MyVehicle!.data.teamId}")
        );
        // A process stays in the battle after printing its line, because the other one still has
        // to count two vehicles there.
        After(() => Time.Real > ChildProgram.Patience.TotalSeconds, App.Stop);
    }
}
