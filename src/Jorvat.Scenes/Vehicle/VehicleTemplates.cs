using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Vehicle;

/// <summary>Makes the baked vehicle models fit for battle, for players and for bots.</summary>
public static partial class VehicleTemplates
{
    const string ShellPath = "Shells/Shell_1";

    /// <summary>Where the solid hull's crit zone begins above the ground.</summary>
    const float CritZoneFloor = 0.15f;

    static string Folder => GameManager.CurrentResourcesFolder;

    public static void Register()
    {
        foreach (var name in BakedModels.VehicleNames)
        {
            Resources.RegisterTemplate(
                $"{Folder}/BattleVehicles/PlayerVehicles/{name}",
                () => Build<TankControllerKQ>(name)
            );
            Resources.RegisterTemplate(
                $"{Folder}/BattleVehicles/BotVehicles/{BakedModels.IdOf(name):D2}",
                () => Build<TankBotControllerKQ>(name)
            );
        }
        Resources.RegisterTemplate($"{Folder}/{ShellPath}", Shell);
        DefineCollisions();
    }

    public static THull Build<THull>(string modelName)
        where THull : TankControllerKQ, new()
    {
        var model = BakedModels.Vehicle(modelName);
        var hull = model.Add(new THull { id = BakedModels.IdOf(modelName), shellTemplatePath = ShellPath });
        hull.forCam = model.Descendant("ForCamera");
        hull.lookPoint = model.Descendant("LookPoint");
        hull.cameraEndPoint = model.Descendant("CameraEndPoint");
        hull.shootEffectPoints = [hull.CannonEnd];
        hull.continuousFire = true;
        Tune(hull);
        MakeSolid(model);
        AddSuspension(hull);
        AddRunningGear(hull);
        AddWreck(hull);
        AddPaint(model);
        AddSoundsAndEffects(hull);
        return hull;
    }

    /// <summary>
    /// Turning follows the speed parameter: the slowest hull turns at 57 degrees a second and its turret at 100, the
    /// fastest at nearly twice that. Full speed takes two thirds of a second, a halt half a second.
    /// </summary>
    static void Tune(TankControllerKQ hull)
    {
        hull.rotationSpeedQualifier = 0.17f;
        // A bot's turret closes on its target ever more slowly; at a player's speed it would find only near ones.
        hull.turretRotationSpeedQualifier = hull is TankBotControllerKQ ? 5 : 1.7f;
        (hull.yAxisAccelerationStep, hull.yAxisInertion) = (1.5f, 1.4f);
        (hull.xAxisAccelerationStep, hull.xAxisInertion) = (5, 1.6f);
        hull.yAxisChangingDirectionInertion = 3;
        hull.rotationSpeedInZoom = 0.5f;
        hull.centerOfMass = new(0, 0.35f, 0);
    }

    static void MakeSolid(SceneObject model)
    {
        model.Add(new Body { Mass = 1000, IsKinematic = true });
        model.Add(new NavigationObstacle());

        // The hull's box is on the root, which bears the vehicle's tag and does not rock with the suspension.
        var bumper = Box(model.Child("Body/Bumper")!);
        bumper.IsTrigger = true;
        model.Add(new BoxCollider { Center = bumper.SceneObject.LocalPosition, Size = bumper.Size });
        Box(model.Descendant("TurretBox")!);

        // The engine's end is the weak spot, from the deck down to where it is aimed at.
        var critZone = Box(model.Child("CritZones")!);
        var top = critZone.SceneObject.LocalPosition.Y + critZone.Size.Y / 2;
        critZone.SceneObject.LocalPosition = critZone.SceneObject.LocalPosition with { Y = (top + CritZoneFloor) / 2 };
        critZone.Size = critZone.Size with { Y = top - CritZoneFloor };
    }

    /// <summary>The model gives a box as a node whose scale is its size.</summary>
    static BoxCollider Box(SceneObject node)
    {
        var box = node.Add(new BoxCollider { Size = node.LocalScale });
        node.LocalScale = Vector3.One;
        return box;
    }

    static void AddWreck(TankController hull)
    {
        var yard = hull.SceneObject.Child("GraveYard")!;
        var graveYard = new GraveYard
        {
            crashedVehicle = yard.Child("Wreck")!,
            turret = yard.Child("Wreck/WreckTurret"),
            grave = yard.Child("Grave")!,
        };
        hull.SceneObject.Add(new CrashableVehicleTank { tankController = hull, graveYard = yard.Add(graveYard) });
    }

    static void AddPaint(SceneObject model) => Livery.Dress(model).Add(Livery.Controller());

    /// <summary>Slow enough to be seen, fast enough that only a far, crossing target needs leading.</summary>
    static Shell Shell()
    {
        var model = BakedModels.Item("Shell_1").With(Tracer());
        var streak = model.Child("Glow")!.Require<MeshRenderer>();
        return model.Add(
            new Shell
            {
                shellItem = UsualShell(speed: 280, range: 520),
                tracer = streak.SceneObject,
                tracerLength = streak.LocalBounds.Size.Z,
            }
        );
    }

    static void DefineCollisions()
    {
        var vehicles =
            MiscTools.GetLayerMask(Layer.Key.Player, Layer.Key.Friend, Layer.Key.Enemy) | BotDispatcher.BotsCommonMask;
        CollisionMatrix.Limit(Layer.NumberOf(Layer.Key.Bonus), vehicles);
        CollisionMatrix.Limit(Layer.NumberOf(Layer.Key.Water), vehicles);
        CollisionMatrix.Limit(Layers.Number("Trees"), MiscTools.GetLayerMask(Layer.Key.Terrain));
        CollisionMatrix.Limit(Layer.NumberOf(Layer.Key.TankBumper), 0);
        CollisionMatrix.Limit(Layer.NumberOf(Layer.Key.ParallelWorld), 0);
    }
}
