/*
 * Runs a component on its own object and checks its effect after a second. Cases maps a
 * component's name to a function that sets it up on the given object and returns a second function
 * holding the check. The theory looks the name up in Cases, then in SmallCases, runs the setup,
 * lets a second pass and only then calls the check. Setup code therefore runs at once, while
 * whatever stands inside the returned lambda sees the state a second later. The helpers below
 * build the sprites, buttons and meshes that the setups share.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Controls;
using Jorvat.Spares.Hud;
using Jorvat.Spares.Presentation;
using Jorvat.Spares.Ui;
using Jorvat.Spares.Vehicle;
using Jorvat.Tests.Engine;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Scenes;

/// <summary>Components that no scene holds: each is built, run for a second, checked, switched off and destroyed.</summary>
public partial class SpareComponentTests
{
    /// <summary>Each case puts its component on the given object and answers what must hold a second later.</summary>
    static readonly Dictionary<string, Func<SceneObject, Func<bool>>> Cases = new()
    {
        [nameof(FireButtonGZ)] = node =>
            Press(
                node,
                (item, face) =>
                    new FireButtonGZ
                    {
                        fireButton = item,
                        sprFireButton = face,
                        normalColor = Color.White,
                        reloadingColor = Color.Black,
                        reloadingPushedColor = Color.Red,
                    },
                Color.Red
            ),
        [nameof(FireButtonFQ)] = node =>
            Press(
                node,
                (item, face) =>
                    new FireButtonFQ
                    {
                        fireButton = item,
                        sprFireButton = face,
                        normalColor = Color.White,
                        reloadingColor = Color.Black,
                        reloadingPushedColor = Color.Red,
                    },
                Color.Red
            ),
        [nameof(FireButtonEZ)] = node =>
            Press(
                node,
                (item, face) =>
                    new FireButtonEZ
                    {
                        fireButton = item,
                        sprFireButton = face,
                        bg = face,
                        normalColor = Color.White,
                        normalPushedColor = Color.Green,
                        reloadingColor = Color.Black,
                        reloadingPushedColor = Color.Red,
                    },
                Color.Green
            ),
        [nameof(FireButtonHVQ)] = node =>
            Press(
                node,
                (item, face) =>
                    new FireButtonHVQ
                    {
                        fireButton = item,
                        sprFireButton = face,
                        normalColor = Color.White,
                        inactiveColor = Color.Black,
                    },
                Color.Black
            ),
        [nameof(HandBrakeButton)] = node =>
        {
            // HeldButton is evaluated inside the initializer, so the press has already begun when
            // the component joins the object. The component has to pick up a button that is held,
            // without having seen it go down.
            node.Add(new HandBrakeButton { btnHandBrake = HeldButton(node) });
            return () => HandBrakeButton.IsPressed;
        },
        [nameof(ScreenController)] = node =>
        {
            // The control is itself a component and needs its own button and sprite.
            // ScreenController refers to it through the binding with id 0, and the check wants it
            // both active and pressed while the button stays held.
            var control = node.Add(new BaseScreenControl { uiItem = HeldButton(node), controlSprite = Dot(node) });
            node.Add(new ScreenController { buttons = [new() { bindingButtonId = 0, guiButton = control }] });
            return () => control is { IsActive: true, IsPressed: true };
        },
        [nameof(InputSettingsSaveLoad)] = node =>
        {
            // Both values differ from the defaults of 0.5 and 0, so the reset is visible.
            // DeadZoneX is set after the reset, because an earlier value could be overwritten by
            // it, and must still read 0.25 a second later.
            var settings = node.Add(new InputSettingsSaveLoad { TurretSensibility = 0.9f, TurretTypeIndex = 1 });
            settings.ResetToDefault();
            settings.DeadZoneX = 0.25f;
            return () => settings is { TurretSensibility: 0.5f, TurretTypeIndex: 0, DeadZoneX: 0.25f };
        },
        [nameof(ButtonSettingsJSON)] = _ =>
        {
            // Saves under the non-default slot. The check loads that slot again and also demands
            // that HasDefault is still false, so a save that wrote to the default slot as well
            // would fail. The object itself is not needed here.
            new ButtonSettingsJSON { zoom_pos = new(1, 2, 3) }.Save(isDefault: false);
            return () =>
                ButtonSettingsJSON.Load(false)?.zoom_pos == new Vector3(1, 2, 3) && !ButtonSettingsJSON.HasDefault;
        },
        [nameof(AnimatedGunsightFQ)] = node =>
        {
            // The two sprites turn in opposite directions: after one second the inner one must be
            // within 2 degrees of 50 and the outer one within 2 degrees of -50.
            var sight = node.Add(new AnimatedGunsightFQ { innerSprite = Dot(node), outerSprite = Dot(node) });
            return () => Turned(sight.innerSprite, 50, 2) && Turned(sight.outerSprite, -50, 2);
        },
        [nameof(WaitingIndicatorBH)] = node =>
        {
            // The circle is kept in a local because the check needs its angle later. The tolerance
            // of 19 degrees is wide, so anything between -181 and -143 passes.
            var circle = Dot(node);
            node.Add(
                new WaitingIndicatorBH
                {
                    wrapper = node,
                    circle = circle,
                    parents = [],
                }
            );
            return () => Turned(circle, -162, 19);
        },
        [nameof(WaitingWindow)] = node =>
        {
            // Two windows are added to one object, in this order. The first has to stay as the
            // Instance and the second has to be destroyed, so opening the first must show up
            // through the static Instance.
            var (first, second) = (
                node.Add(new WaitingWindow { wrapper = new("Wrapper") }),
                node.Add(new WaitingWindow())
            );
            first.WindowWaiting(true);
            return () => WaitingWindow.Instance is { IsWindowOpen: true } && second.IsDestroyed;
        },
        [nameof(Centerer)] = node =>
        {
            // The sprites stand at x 100 and 300, so their middle is 200. Centring moves the left
            // one to 100 - 200 = -100, and the shared height of 40 becomes 0.
            var (left, right) = (Dot(node).At(100, 40), Dot(node).At(300, 40));
            node.Add(new Centerer { renderers = [left, right] }).AlignObjects();
            return () => left.SceneObject.Position == new Vector3(-100, 0, 0);
        },
        [nameof(SpriteHelper)] = node =>
        {
            // The screen gets its 5:4 shape and a tick passes before the component is added, so
            // the component meets the new size from its start. The object must then sit at y -50.
            Screen.Resize(1280, 1024, fullScreen: false);
            Tick();
            node.Add(new SpriteHelper { ladies = [node] });
            return () => node.LocalPosition.Y == -50;
        },
        [nameof(MenuBehaviour)] = node =>
        {
            // The row is a component on a child object and is also listed in menuItems. Its uiItem
            // serves below as the item for which the menu is opened.
            var row = new ContextMenuItem { textMesh = new(), uiItem = new() };
            var back = Dot(node);
            node.AddChild("Row").Add(row);
            var menu = node.Add(
                new ContextMenu
                {
                    wrapper = back.SceneObject,
                    sprBg = back,
                    sprHover = Dot(node),
                    menuItems = [row],
                }
            );
            node.Add(new MenuBehaviour { contextMenu = menu }).ShowContextMenu(row.uiItem, null);
            Tick();
            // Read now, before the press at 500,0, because that press is expected to close the
            // menu. The check needs both moments: open before the press and closed a second after
            // it.
            var opened = menu.wrapper.IsActive;
            Hand.Do("500,0 down");
            return () => opened && !menu.wrapper.IsActive;
        },
        [nameof(SoundSetItem)] = node =>
        {
            SceneObject.Create("Sound").Add(new AudioDispatcher());
            // The second argument of PlayRandom has to arrive as the pitch of the source. The
            // check reads the pitch before it calls PlayRandom on a set without items, which must
            // answer false.
            var source = node.Add(new AudioSource());
            var played = new SoundSetItem { propertySource = source, items = [SoundLibrary.CheckBox] }.PlayRandom(
                source,
                2
            );
            return () =>
                played && source.Pitch == 2 && !new SoundSetItem { propertySource = source }.PlayRandom(source);
        },
        [nameof(MaterialSwitcherAuto)] = node =>
        {
            // Crate gives the mesh a material named Plain, so finding Fine later proves that the
            // switcher replaced it.
            var renderer = Crate(node);
            node.Add(new MaterialSwitcherAuto { settings = [new(0, new() { Name = "Fine" })] });
            return () => renderer.SharedMaterial!.Name == "Fine";
        },
        [nameof(TransformToShader)] = node =>
        {
            var renderer = Crate(node);
            // The watched object is a child with a position of its own. Its x, y and z must reach
            // the material as the first three parts of the vector, with 0 as the fourth.
            var place = node.AddChild("Place");
            place.Position = new(1, 2, 3);
            node.Add(new TransformToShader { PositionObject = place });
            return () => renderer.SharedMaterial!.GetVector("_BasicPosition") == new Vector4(1, 2, 3, 0);
        },
        [nameof(EasyCamera)] = node =>
        {
            // The source camera sits on a separate object with an unusual field of view of 33 and
            // a position of its own. Set must bring both over to the camera and object under test.
            var (own, source) = (
                node.Add(new Camera()),
                SceneObject.Create("Source").Add(new Camera { FieldOfView = 33 })
            );
            source.SceneObject.Position = Vector3.One;
            node.Add(new EasyCamera()).Set(source);
            return () => own.FieldOfView == 33 && node.Position == Vector3.One;
        },
        [nameof(LOD_bias)] = node =>
        {
            node.Add(new LOD_bias { loadBias = 0.3f });
            return () => GraphicsQuality.LodBias == 0.3f;
        },
        [nameof(ShadowDistanceSwitcher)] = node =>
        {
            // The global shadow distance is read three times: before the component exists, right
            // after it is added and a second after it is destroyed. It must go to 400 and then
            // return to the first value, whatever that was.
            var before = GraphicsQuality.ShadowDistance;
            var switcher = node.Add(new ShadowDistanceSwitcher());
            var during = GraphicsQuality.ShadowDistance;
            switcher.Destroy();
            return () => (during, GraphicsQuality.ShadowDistance) == (400, before);
        },
        [nameof(TankAnimationController)] = node =>
        {
            var controller = node.Add(new TankAnimationController { animation = node.Add(new ClipPlayer()) });
            // The child's name has to match the path used in the clip. The clip lifts it from 0 to
            // 2 in two seconds, so after one second it is halfway, at about 1, and the clip is
            // still playing.
            var hull = node.AddChild("Hull");
            controller.PlayClip(new MotionClip("Rear").Position("Hull", (0, default), (2, 2 * Vectors.Up)));
            return () => controller.IsPlaying && MathF.Abs(hull.LocalPosition.Y - 1) < 0.1f;
        },
        [nameof(CrashObject)] = node =>
        {
            var (whole, broken) = (node.AddChild("Whole"), node.AddChild("Broken"));
            // The broken version starts switched off, so the check can tell that Crash swapped the
            // two and did not merely leave both on.
            broken.IsActive = false;
            node.Add(new CrashObject { defaultVersion = whole, crashVersion = broken }).Crash();
            return () => broken.IsActive && !whole.IsActive;
        },
    };

    /// <summary>
    /// Joins the keys of both tables, so a new entry in either becomes a test case without further
    /// work. A name present in both would run twice, each time with the entry from Cases.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys, .. SmallCases.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_spare_component_does_its_work_and_goes_without_an_error(string name) =>
        Run(() =>
        {
            var node = Kit.Group(name);
            Hand.Show(node);
            // A name missing from Cases gives null and falls through to SmallCases, whose indexer
            // throws for an unknown name. The setup runs here, and its result is the check for
            // later.
            var holds = (Cases.GetValueOrDefault(name) ?? SmallCases[name])(node);
            Pass(1);
            Assert.True(holds());

            // Switching off and destroying are separate steps with ticks between them, so that
            // what a component does on either occasion happens inside Run and not after the test
            // has ended.
            node.IsActive = false;
            Tick();
            node.Destroy();
            Tick(2);
        });

    static Sprite Dot(SceneObject parent)
    {
        var dot = Kit.Icon("dot");
        dot.SceneObject.Spawn(parent);
        return dot;
    }

    static MeshRenderer Crate(SceneObject node) =>
        node.Add(
            new MeshRenderer
            {
                Mesh = BasicMeshes.Box(Vector3.One),
                SharedMaterial = new() { Name = "Plain" },
            }
        );

    /// <summary>
    /// Presses at 0,0 and never lets go, so the button stays held for the rest of the case.
    /// </summary>
    static UiItem HeldButton(SceneObject node)
    {
        var button = Dot(node).Pressable();
        Hand.Do("0,0 down");
        return button;
    }

    /// <summary>
    /// Unlike HeldButton, this adds the component before the press, so it sees the button go down.
    /// The same sprite is both the button and the face whose colour is checked. The expected colour
    /// shows which state a variant is in: red is its reloading pushed colour, green its normal
    /// pushed colour, black its inactive one.
    /// </summary>
    static Func<bool> Press(SceneObject node, Func<UiItem, Sprite, FireButtonBase> make, Color expected)
    {
        var face = Dot(node);
        node.Add(make(face.Pressable(), face));
        Hand.Do("0,0 down");
        return () => face.Color == expected;
    }

    static bool Turned(Sprite sprite, float degrees, float tolerance) =>
        MathF.Abs(Maths.AngleDifference(sprite.SceneObject.LocalAngles.Z, degrees)) < tolerance;
}
