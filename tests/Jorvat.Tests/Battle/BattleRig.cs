using System.Text.Json.Nodes;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Relay.Rooms;

namespace Jorvat.Tests.Battle;

/// <summary>Real clients in a battle without bots, on the real backend and relay.</summary>
sealed class BattleRig(Action<JsonObject>? tune = null) : IDisposable
{
    public Testbed Bed { get; } = new(server: settings => settings with { EditTuning = tuning => Tune(tuning, tune) });

    /// <summary>Inside a client.</summary>
    public static VehicleController Own => BattleController.MyVehicle!;

    /// <summary>Inside a client.</summary>
    public static VehicleController Tank(int playerId) => BattleController.allVehicles[playerId];

    public static JsonNode Rules(JsonObject tuning) => tuning["options"]!["GameData"]!;

    public static JsonNode MapBonuses(JsonObject tuning) => tuning["battles"]!["options"]!["BonusDispatcher"]!;

    public static int IdOf(GameClient player) => player.Get(() => BattleController.MyPlayerId);

    public static void SetOff(GameClient player, GameData.GameMode mode = GameData.GameMode.Deathmatch) =>
        player.Do(() => Steps.LoadBattle(GameManager.MapId.scnb_Jorvat_1, mode));

    /// <summary>Sends a hit on its way as a shell does that has found its target.</summary>
    public static void Hit(GameClient shooter, int victimId, int damage) =>
        shooter.Do(() =>
            ShellHitDispatcher.AccumulateDamage(
                victimId,
                BattleController.MyPlayerId,
                damage,
                Vector3.Zero,
                ShellType.Usual
            )
        );

    public static void MoveTo(GameClient player, Vector3 place) =>
        player.Do(() =>
        {
            Own.SceneObject.Position = place + 3 * Vectors.Up;
            Own.View.Call(
                "Respawn",
                Receivers.All,
                SpawnPoints.instance!.GetCorrectPosition(Own),
                Own.SceneObject.Rotation,
                false,
                false
            );
        });

    public static void AssertAllSee<T>(IEnumerable<GameClient> players, T expected, Func<T> read) =>
        Assert.All(players, player => Assert.Equal(expected, player.Get(read)));

    public GameClient InHangar()
    {
        var player = Bed.Join();
        player.Until(() => HangarController.Instance is { IsInitialized: true });
        return player;
    }

    /// <summary>Brings players in one after another, so that their player ids count from 1 and the first is master.</summary>
    public GameClient[] Enter(GameData.GameMode mode, params GameClient[] players)
    {
        foreach (var player in players)
        {
            SetOff(player, mode);
            player.Until(() => BattleController.PlayerInBattle);
        }
        Bed.Pass(2);
        return players;
    }

    public (GameClient Master, GameClient Guest) Duel()
    {
        var players = Enter(GameData.GameMode.Deathmatch, InHangar(), InHangar());
        return (players[0], players[1]);
    }

    public void Kill(GameClient shooter, GameClient victim)
    {
        victim.Until(() => Own.IsAvailable);
        Hit(shooter, IdOf(victim), 100_000);
        victim.Until(() => Own.m_isExploded);
        victim.Until(() => Own.IsAvailable);
        Bed.Pass(2);
    }

    /// <summary>Waits for the battle's end and for the backend to have settled it.</summary>
    public void PlayOut(GameClient player)
    {
        // In leaps that are too short for the relay to take anybody for gone.
        for (; player.Get(() => BattleController.TimeRemaining) > 5; Bed.Pass(0.1))
            Bed.Skip(TimeSpan.FromSeconds(3));
        player.Until(() => !Multiplayer.IsConnected && StatTable.State == StatTable.TableState.BattleEnd, 15);
        player.Until(() => !GameData.InBattle);
    }

    public void Dispose() => Bed.Dispose();

    static void Tune(JsonObject tuning, Action<JsonObject>? more)
    {
        tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
        Rules(tuning)["respawnTime"] = 1;
        Rules(tuning)["maxInactivityTime"] = 10_000;
        MapBonuses(tuning)["bonusesInRoom"] = 0;
        more?.Invoke(tuning);
    }
}
