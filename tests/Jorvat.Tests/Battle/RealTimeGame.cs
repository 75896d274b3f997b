using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using Jorvat.Relay.Transports;
using Jorvat.Scenes;
using Jorvat.Server;

namespace Jorvat.Tests.Battle;

/// <summary>A server on real sockets, and the game of a child process that plays on it by the wall clock.</summary>
static class RealTimeGame
{
    public static JorvatServer StartServer() =>
        JorvatServer.Start(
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

    public static string PortsOf(JorvatServer server) => $"{server.Address.Port} {server.RelayPort}";

    /// <summary>Faults are printed, and so spoil what the test reads.</summary>
    public static void Start(string ports, ScratchFolder folder)
    {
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
    }

    public static void After(Func<bool> condition, Action act)
    {
        for (; !condition(); Thread.Sleep(10))
            FrameLoop.Tick();
        FrameLoop.Inside(act);
    }
}
