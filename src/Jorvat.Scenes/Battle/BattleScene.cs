/*
 * Registers a stage and a minimap picture for every baked map, and puts the battle together when
 * its stage is built. Build lists the rules, the map, the presentation, the bots, the camera and
 * the interface in waking order. Battlefield takes the bare draft from BakedMap.Build and hangs
 * the game's components on its named points, so the names used here must match the baked layout.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Hud;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Vehicle;

namespace Jorvat.Scenes.Battle;

/// <summary>The battle scenes: each is a baked map with the same rules, camera and interface on top.</summary>
public static class BattleScene
{
    public static void Register()
    {
        foreach (var name in BakedMap.SceneNames)
        {
            // The map is made inside the factory, so registering opens no map's bundle. The scene
            // and the picture each make a BakedMap of their own.
            Stage.Register(name, () => Build(new BakedMap(name)));
            Resources.Register(Minimap.PicturePath(name), () => new BakedMap(name).Minimap);
        }
    }

    /// <summary>In the order in which they wake: the later parts look for the earlier ones.</summary>
    static IEnumerable<SceneObject> Build(BakedMap map)
    {
        // Made ahead of the list because the presentation needs it, though it takes its place in
        // the waking order after the bots.
        var camera = CameraRig.Build();
        return
        [
            Rules(),
            Battlefield(map),
            PresentationRig.Battle(map, camera),
            Bots(),
            camera,
            BattleHud.Build().SceneObject,
        ];
    }

    static SceneObject Rules() =>
        new SceneObject("Battle").With(
            new PoolManager(),
            new BattleController
            {
                bonusGetSound = SoundLibrary.Pickup,
                visibiltyMask = VehicleLayers | MiscTools.GetLayerMask(Layer.Key.Default, Layer.Key.Terrain),
            },
            new BattleConnectManager(),
            new GameManager(),
            new HighPingDetector(),
            new BattleStatisticsManager(),
            new ScoreCounter(),
            new ShellHitDispatcher(),
            new AnalyticsDispatcher(),
            new SceneObject("Bonuses").With(new BonusDispatcher())
        );

    static int VehicleLayers =>
        MiscTools.GetLayerMask(Layer.Key.Player, Layer.Key.Friend, Layer.Key.Enemy) | BotDispatcher.BotsCommonMask;

    static SceneObject Battlefield(BakedMap map)
    {
        var root = map.Build();
        // The initializer runs before Add, so the points are found and the outline grid is in the
        // tree by the time the Map joins the root.
        root.Add(
            new Map
            {
                levelObjectsRoot = Part("LevelObjects"),
                mapCenter = Part("MapCenter"),
                cameraInitialPlace = Part("CameraInitialPlace"),
                outlineGrid = root.AddChild("OutlineGrid").Add(OutlineGrid.Around(Part("Borders"), map.Ground)),
            }
        );
        root.Add(new NavigationSurface { grid = map.Navigation });
        Part("SpawnPoints_T").Add<SpawnPoints>();
        Part("SpawnPoints_D").Add<SpawnPoints>();
        Part("BonusPoints").Add<BonusPoints>();
        Part("Underground/Trigger").Add<TankUnderground>();
        VehicleTemplates.Furnish(root);
        return root;

        // Child gives null for an unknown path. Throwing here names the missing point while the
        // scene is being built, instead of leaving a null in the Map.
        SceneObject Part(string path) => root.Child(path) ?? throw new ContentException($"The map has no '{path}'.");
    }

    static SceneObject Bots() => new SceneObject("Bots").With(new BotDispatcher());
}
