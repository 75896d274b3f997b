using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Relay.Transports;
using Jorvat.Scenes;
using Jorvat.Server;
using Jorvat.Tests.Desktop;

namespace Jorvat.Tests.Battle;

public sealed class TwoProcessTests
{
    [Fact]
    public void Two_real_processes_meet_in_one_room_over_udp()
    {
        using var server = JorvatServer.Start(
            new()
            {
                NewPlayers = PlayerPreset.Veteran,
                EditTuning = tuning =>
                {
                    tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
                    // A busy machine must not be taken for a bad line.
                    BattleRig.Rules(tuning)["maxPing"] = 60_000;
                    BattleRig.Rules(tuning)["maxMasterPing"] = 60_000;
                },
            }
        );
        var ports = $"{server.Address.Port} {server.RelayPort}";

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
        Log.Written += entry =>
        {
            if (entry.IsFault)
                Console.WriteLine(entry);
        };
        App.Start(
            new()
            {
                DataFolder = folder.Path,
                Clock = TimeProvider.System,
                Web = new SocketsHttpHandler { UseProxy = false },
                Window = new HeadlessWindow(1280, 720),
            }
        );
        ClientSettings.Current.UseServer($"127.0.0.1:{ports.Split(' ')[0]}");
        Multiplayer.Transport = () => new UdpLink("127.0.0.1", int.Parse(ports.Split(' ')[1]));
        SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Europe);
        Launch.Begin();

        // Shortens the pauses of the loading scene.
        Time.Scale = 5;
        After(
            () => HangarController.Instance is { IsInitialized: true },
            () => Steps.LoadBattle(GameManager.MapId.scnb_Jorvat_1, GameData.GameMode.Deathmatch)
        );
        After(() => BattleController.Instance is not null, () => Time.Scale = 1);
        After(() => BattleController.PlayerInBattle, () => Console.WriteLine("in battle"));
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
        After(
            () => BattleController.allVehicles.Values.All(tank => tank.Armor == tank.MaxArmor - 50),
            () => Console.WriteLine($"player {BattleController.MyPlayerId} is hit")
        );
        After(() => Time.Real > ChildProgram.Patience.TotalSeconds, App.Stop);

        static void After(Func<bool> condition, Action act)
        {
            for (; !condition(); Thread.Sleep(10))
                FrameLoop.Tick();
            FrameLoop.Inside(act);
        }
    }
}
