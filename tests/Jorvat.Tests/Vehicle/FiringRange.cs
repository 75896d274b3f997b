using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;

namespace Jorvat.Tests.Vehicle;

/// <summary>A real battle without bots, pickups or timely respawns, whose players meet on a flat slab high over the map.</summary>
public sealed class FiringRange : IDisposable
{
    public const float Height = 40;

    readonly List<GameClient> clients = [];

    public Testbed Bed { get; } =
        new(server: settings =>
            settings with
            {
                EditTuning = tuning =>
                {
                    tuning["options"]!["BotSettings"]!["isBotsEnabled"] = false;
                    tuning["options"]!["BonusesData"]!["minPlayersForBonusesSpawn"] = 99;
                    tuning["options"]!["GameData"]!["respawnTime"] = 200;
                },
            }
        );

    /// <summary>For use inside a client.</summary>
    public static VehicleController Own => BattleController.MyVehicle!;

    /// <summary>For use inside a client. Players have their ids, from 1, in the order in which they joined.</summary>
    public static VehicleController Tank(int playerId) => BattleController.allVehicles[playerId];

    public GameClient Join(float x, float z, float yaw = 0, GameData.GameMode mode = GameData.GameMode.Deathmatch)
    {
        var client = Bed.Join().Play($"battle 701 {mode}");
        clients.Add(client);
        client.Do(() =>
            new SceneObject("Slab") { Position = new(0, Height - 1, 0), Layer = Layer.NumberOf(Layer.Key.Terrain) }
                .With(new BoxCollider { Size = new(150, 2, 150) })
                .Spawn()
        );
        Bed.Pass(1);
        Place(client, x, z, yaw);
        return client;
    }

    public void Place(GameClient client, float x, float z, float yaw = 0)
    {
        client.Do(() =>
        {
            Own.SceneObject.Place(new(x, Height, z), Rotations.Euler(0, yaw, 0));
            Own.turretController.ResetLocalRotation();
            BattleCamera.Instance!.Enabled = false;
            Own.VectorForTurretForward = Own.SceneObject.Forward;
        });
        Bed.Pass(3);
    }

    /// <summary>Presses the fire key, and waits until the gun is loaded again and every client has heard.</summary>
    public void Fire(GameClient client)
    {
        client.Play("hold Space 0.05 wait 1.5");
        client.Until(() => Own.GetWeapon(ShellType.Usual).IsReady);
    }

    /// <summary>A value on which all clients must agree.</summary>
    public T Agreed<T>(Func<T> read) => Assert.Single(clients.Select(client => client.Get(read)).Distinct());

    public void Dispose() => Bed.Dispose();
}
