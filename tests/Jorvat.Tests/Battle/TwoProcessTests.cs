/*
 * Plays one battle between two game processes and a server in real time. The test follows the
 * children only through the lines they print, while Play sets out steps that each wait for a
 * condition in the child's own game. The first child must be in battle before the second starts,
 * which settles that their player ids are 1 and 2 in that order.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Tests.Desktop;
using static Jorvat.Tests.Battle.RealTimeGame;

namespace Jorvat.Tests.Battle;

public sealed class TwoProcessTests
{
    [Fact]
    public void Two_real_processes_meet_in_one_room_over_udp()
    {
        using var server = StartServer();
        var ports = PortsOf(server);

        using var first = ChildProgram.Method(Play, ports);
        Assert.Equal("in battle", first.ReadLine());
        using var second = ChildProgram.Method(Play, ports);
        Assert.Equal("in battle", second.ReadLine());

        Assert.Equal(("player 1 is hit", "player 2 is hit"), (first.ReadLine(), second.ReadLine()));
    }

    /// <summary>Enters a battle in real time, hits whom it meets there and tells when it is hit itself.</summary>
    static void Play(string ports)
    {
        using var folder = new ScratchFolder();
        Start(ports, folder);
        After(
            () => HangarController.Instance is { IsInitialized: true },
            () => Steps.LoadBattle(GameManager.MapId.scnb_Jorvat_1, GameData.GameMode.Deathmatch)
        );
        After(() => BattleController.Instance is not null, () => Time.Scale = 1);
        After(() => BattleController.PlayerInBattle, () => Console.WriteLine("in battle"));
        // With ids 1 and 2, three minus one's own id is the other player's: 3 - 1 = 2.
        After(
            () => BattleController.allVehicles.Count == 2,
            () =>
                ShellHitDispatcher.AccumulateDamage(
                    3 - BattleController.MyPlayerId,
                    BattleController.MyPlayerId,
                    50,
                    default,
                    ShellType.Usual
                )
        );
        // Both must lack exactly 50, so a hit that is lost or counted twice on the way leaves the
        // line unprinted.
        After(
            () => BattleController.allVehicles.Values.All(tank => tank.Armor == tank.MaxArmor - 50),
            () => Console.WriteLine($"player {BattleController.MyPlayerId} is hit")
        );
        After(() => Time.Real > ChildProgram.Patience.TotalSeconds, App.Stop);
    }
}
