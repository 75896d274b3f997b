using Jorvat.Engine.Hosting;
using Jorvat.Engine.Running;
using Jorvat.Engine.Storage;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Relay.Transports;
using Jorvat.Scenes;
using Jorvat.Scenes.Battle;
using Jorvat.Server;

namespace Jorvat.Bench;

/// <summary>The whole game without a window, for a veteran among nine bots. Unlike a test's client it runs the code as it ships.</summary>
sealed class SoloGame : IDisposable
{
    public const int Vehicles = 10;

    static readonly TimeSpan Refuelling = TimeSpan.FromMinutes(20);

    readonly ScratchFolder folder = new();
    readonly GameBackend backend;

    public SoloGame()
    {
        var clock = new ManualClock();
        backend = new(ServerSettings with { Clock = clock });
        var network = new MemoryNetwork(clock, backend.RelayRules, seed: 1);
        Multiplayer.Transport = () => network.Connect();
        Figures.WatchLog();
        App.Start(
            new()
            {
                DataFolder = folder.Path,
                Clock = clock,
                Web = backend.CreateHandler(),
            }
        );
        BeginAsVeteran();
    }

    /// <summary>New players are veterans, and bots fill a room at once.</summary>
    public static ServerSettings ServerSettings { get; } =
        new()
        {
            Seed = 1,
            NewPlayers = PlayerPreset.Veteran,
            EditTuning = tuning => tuning["options"]!["BotSettings"]!["minBotCount"] = Vehicles - 1,
        };

    public static int[] Maps => [.. BakedMap.SceneNames.Select(Enum.Parse<GameManager.MapId>).Select(map => (int)map)];

    public static void BeginAsVeteran()
    {
        SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Europe);
        Seat.RememberVeteran();
        Launch.Begin();
    }

    public static IEnumerable UntilMenu() =>
        Steps.Until(() => GUIPager.ActivePageName == GUIPager.MainMenu && !KorvixSplashScreen.IsShowed, patience: 120);

    /// <summary>Goes from the hangar into a battle, past the menus, and waits until all are there.</summary>
    public static IEnumerable EnterBattle(int mapId, GameData.GameMode mode = GameData.GameMode.Team)
    {
        Steps.LoadBattle((GameManager.MapId)mapId, mode);
        foreach (
            var frame in Steps.Until(
                () => BattleController.allVehicles.Count == Vehicles && !KorvixSplashScreen.IsShowed,
                patience: 120
            )
        )
            yield return frame;
    }

    /// <summary>Ends the battle, and waits in the hangar until there is fuel for the next.</summary>
    public static IEnumerable LeaveBattle()
    {
        BattleController.EndBattle(BattleController.EndBattleCause.Timeouted);
        foreach (var frame in Steps.Pause(3))
            yield return frame;
        BattleController.ExitToHangar(normalExit: true, "bench");
        foreach (
            var frame in Steps.Chain(
                Steps.Until(() => HangarController.Instance is { IsInitialized: true }, patience: 120),
                Steps.Pause(5)
            )
        )
            yield return frame;
        ((ManualClock)App.Host.Clock).Advance(Refuelling);
    }

    /// <summary>Runs a frame for each that the steps ask for.</summary>
    public static void Play(IEnumerable steps, Action frame)
    {
        var playing = steps.GetEnumerator();
        var goesOn = true;
        Action advance = () => goesOn = playing.MoveNext();
        for (FrameLoop.Inside(advance); goesOn; FrameLoop.Inside(advance))
            frame();
    }

    public void Dispose()
    {
        App.Stop();
        backend.Dispose();
        folder.Dispose();
    }
}
