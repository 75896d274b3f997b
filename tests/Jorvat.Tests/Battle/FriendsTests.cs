/*
 * Runs a real server process and three game processes on a virtual display, and checks that they
 * all finish one battle with the same table. The test prepares the server's folder, starts the
 * server, and hands each game the folder, the address and a device id in one string, which Play
 * takes apart. Inside each game Fight drives the player by his profile id: the first opens the
 * room, the second destroys him, the third only watches. The games report to the test through
 * standard output, and the first tells the others through a file in the shared folder that the
 * room is open.
 */
using Jorvat.Desktop;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Scenes;
using Jorvat.Server;
using Jorvat.Tests.Desktop;

namespace Jorvat.Tests.Battle;

/// <summary>The stand-alone server and three games in real windows, each a process of its own.</summary>
public sealed class FriendsTests
{
    const int Friends = 3;
    /// <summary>
    /// Used twice: as the battle's length in the server's tuning, and as the time that
    /// HoldClockUntil asks for again on each frame.
    /// </summary>
    const int BattleSeconds = 8;

    [Fact]
    public void Three_desktop_games_meet_in_one_battle_and_see_the_same_result()
    {
        using var folder = new ScratchFolder();
        // Must come before the server starts, since it writes the tuning and the accounts that the
        // server is to find in the folder.
        var devices = PrepareServer(folder.Path);
        using var display = new VirtualDisplay();
        using var server = new ChildProgram(
            null,
            "dotnet",
            [typeof(JorvatServer).Assembly.Location, "--data", folder.Path, "--port", "0", "--relay-port", "0"]
        );
        // Port 0 lets the system pick a free port, so the address is known only from the server's
        // first line, where it is the third word.
        var address = server.ReadLine().Split(' ')[2];

        var games = devices
            .Select(device => ChildProgram.Method(Play, $"{folder.Path}|{address}|{device}", display.Name))
            .ToList();
        try
        {
            // Each entry is profile id, kills and deaths. Player 2 leads with one kill, player 3
            // has done nothing, and player 1 is last with one death.
            games.ForEach(game => Assert.Equal("2 (1/0), 3 (0/0), 1 (0/1)", NextReport(game)));
            games.ForEach(game => game.AssertEndsWell());
        }
        finally
        {
            // Runs after a failed assertion too, so that no game process outlives the test.
            games.ForEach(game => game.Dispose());
        }

        using var backend = new GameBackend(new() { DataFolder = folder.Path });
        // Places in the order of the accounts 1, 2, 3, which is the table above read the other
        // way: player 1 third, player 2 first, player 3 second.
        Assert.Equal([3, 1, 2], Enumerable.Range(1, Friends).Select(id => backend.Read(id).Battle!.Outcome!.Place));
    }

    /// <summary>Writes a tuning file and three veterans into the server's folder, and gives their device ids.</summary>
    static string[] PrepareServer(string folder)
    {
        ServerFolder.Tune(
            folder,
            options =>
            {
                options["BotSettings"]!["isBotsEnabled"] = false;
                options["GameData"]!["battleDuration"] = BattleSeconds;
            }
        );

        using var backend = new GameBackend(new() { DataFolder = folder, NewPlayers = PlayerPreset.Veteran });
        // The client calls the backend's handler directly, with no port opened. HttpClient still
        // needs a base address to resolve relative requests.
        using var http = new HttpClient(backend.CreateHandler()) { BaseAddress = new("http://localhost") };
        var clients = Enumerable.Range(0, Friends).Select(_ => new WireClient(http)).ToList();
        // The only request that each client makes, and so the one that leaves his account in the
        // folder.
        clients.ForEach(client => client.LoadOptions());
        return [.. clients.Select(client => client.Device)];
    }

    /// <summary>The drivers print their warnings before the report; a fault takes its place.</summary>
    static string NextReport(ChildProgram game) =>
        game.ReadLine() is var line && line.StartsWith("WARNING") ? NextReport(game) : line;

    static void Play(string argument)
    {
        // The words are the shared folder, the server's address and the device id. None of them
        // may contain the separator.
        var words = argument.Split('|');
        using var folder = new ScratchFolder();
        using var connection = ServerConnection.Open(folder.Path, new(words[1]));
        // A fault goes to standard output, where the test reads it in place of the report and
        // fails with its text.
        Log.Written += entry =>
        {
            if (entry.IsFault)
                Console.WriteLine(entry);
        };
        DesktopHost.Run(
            connection.PlayerFolder,
            (320, 180),
            () =>
            {
                // The region and the device id stored for it must be set before Launch.Begin, so
                // that the game signs in as one of the prepared veterans.
                SettingsStore.SetInt(ServerChooser.PREFS_KEY, (int)WorldRegion.Europe);
                SettingsStore.SetText($"GUID_{WorldRegion.Europe}", words[2]);
                SettingsStore.SetInt("GraphicsLevel", 0);
                connection.AttachRelay();
                Launch.Begin();
                RoutineHelper.Start(Fight(roomSign: Path.Combine(words[0], "room is open")));
            }
        );
    }

    /// <summary>The first player opens the room, and the second destroys him once all are there.</summary>
    static IEnumerator Fight(string roomSign)
    {
        // Shortens the pauses of the loading scene, and leaves the processor to the other games.
        Time.Scale = 5;
        App.FrameRate = 15;
        yield return Wait.Until(() => HangarController.Instance is { IsInitialized: true });
        // The first player passes at once, while the others wait for his file; without this,
        // several could open rooms of their own.
        yield return Wait.Until(() => ProfileInfo.profileId == 1 || File.Exists(roomSign));
        Steps.LoadBattle(GameManager.MapId.scnb_Jorvat_1, GameData.GameMode.Deathmatch);
        yield return Wait.Until(() => BattleController.Instance is not null);
        Time.Scale = 1;
        App.FrameRate = 15;
        // The file is written only when the room is visible, so that those who wait for it can
        // find the room.
        yield return Wait.Until(() => BattleController.PlayerInBattle && Multiplayer.Room is { IsVisible: true });
        if (ProfileInfo.profileId == 1)
            File.WriteAllText(roomSign, "");

        yield return HoldClockUntil(() => BattleController.allVehicles.Count == Friends);
        // Target 1 is the first player's id in the battle, as he opened the room. The damage is
        // meant to exceed any armour.
        if (ProfileInfo.profileId == 2)
            ShellHitDispatcher.AccumulateDamage(1, BattleController.MyPlayerId, 100_000, default, ShellType.Usual);
        // Each game waits until its own table shows the kill, so the battle cannot end before the
        // news has arrived everywhere.
        yield return HoldClockUntil(() => BattleController.GameStat!.Values.Any(row => row.kills > 0));

        yield return Wait.Until(() => StatTable.State == StatTable.TableState.BattleEnd && !GameData.InBattle);
        var rows = BattleStatisticsManager.Instance!.AllVehiclesStatsSorted!;
        Console.WriteLine(string.Join(", ", rows.Select(row => $"{row.profileId} ({row.kills}/{row.deaths})")));
        App.Quit();
    }

    /// <summary>Each player's time runs from his own arrival, and must not run out while a slow one is loading.</summary>
    static IEnumerator HoldClockUntil(Func<bool> condition)
    {
        while (!condition())
        {
            BattleController.Instance!.ProlongGameForFree(BattleSeconds);
            yield return null;
        }
    }
}
