/*
 * Provides a tank whose controls come from two fields, and the minimum of a battle around it.
 * OpenGround has to run first, since it registers the record type and opens the offline room in
 * which Spawn then creates the tank. After that, Drive sets the controls and lets time pass.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Rooms;
using Jorvat.Scenes;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Vehicle;

namespace Jorvat.Tests.Vehicle;

/// <summary>A player's tank whose throttle and steering a test sets, alone in an offline room.</summary>
public sealed class ScriptedTank : TankControllerKQ
{
    float throttle;
    float steering;

    public override float YAxisControl => throttle;
    public override float XAxisControl => steering;

    /// <summary>Starts as much of the game as a vehicle needs, on the ground that the function builds.</summary>
    public static void OpenGround(Func<SceneObject> build)
    {
        SceneRegistry.Register();
        // Spawn sends a TankData record along, so its type is registered before anything is
        // spawned.
        Multiplayer.RegisterType<TankData>(84, TankData.Serialize, TankData.Deserialize);
        Multiplayer.IsOffline = true;
        Multiplayer.CreateRoom(new RoomSetup());
        Isolated.Tick(2);
        var points = new SceneObject("SpawnPoints_D").With(new SceneObject("0"), new SpawnPoints());
        new SceneObject("Battle")
            .With(
                new RoutineHelper(),
                new PoolManager(),
                new BattleController { visibiltyMask = 0, Enabled = false },
                points
            )
            .Spawn();
        build().Spawn();
    }

    public static ScriptedTank Spawn(int model, float speed, Vector3 position, Quaternion rotation)
    {
        var name = BakedModels.VehicleNames.First(name => BakedModels.IdOf(name) == model);
        // The template must be known under this name before Multiplayer.Spawn asks for it, and
        // building it with ScriptedTank is what lets Require succeed below.
        Resources.RegisterTemplate(name, () => VehicleTemplates.Build<ScriptedTank>(name));
        var record = new TankData { maxArmor = 100, speed = speed };
        return Multiplayer.Spawn(name, position, rotation, record)!.SceneObject.Require<ScriptedTank>();
    }

    /// <summary>
    /// The controls keep their values after the call, so later time steps go on with them until the
    /// next Drive.
    /// </summary>
    public void Drive(float throttle, float steering, double seconds)
    {
        (this.throttle, this.steering) = (throttle, steering);
        MarkActivity();
        Isolated.Pass(seconds);
    }
}
