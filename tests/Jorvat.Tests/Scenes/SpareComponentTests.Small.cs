/*
 * Holds one case for each of a number of small components, keyed by the component's name. A case
 * receives an object, builds what the component needs, acts on it and returns a condition to be
 * asked later. Values that would be overwritten by then, such as a colour while a button is held,
 * are caught in locals during setup. The condition is meant to be asked after more than 0.5 and
 * less than 2 seconds, as the case of LifeDestroyTimer shows. The helpers at the end switch
 * objects off and on or make abstract behaviour reachable.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Controls;
using Jorvat.Spares.Foundation;
using Jorvat.Spares.Hangar;
using Jorvat.Spares.Hud;
using Jorvat.Spares.Tools;
using Jorvat.Spares.Ui;
using Jorvat.Tests.Engine;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Scenes;

// The components of a few lines each.
public partial class SpareComponentTests
{
    static readonly Dictionary<string, Func<SceneObject, Func<bool>>> SmallCases = new()
    {
        [nameof(InterfaceElementExtended)] = node =>
        {
            var fader = node.Add(
                new InterfaceElementExtended
                {
                    sprite = Dot(node),
                    textMesh = new(),
                    fadeOutStateColorTextmesh = Color.Red,
                }
            );
            // An alpha below zero has to give the text its fade-out colour. That colour is caught
            // before the second call changes it again; the 0.5 is then looked for on the sprite.
            fader.SetAlpha(-3);
            var faded = fader.textMesh!.Color;
            fader.SetAlpha(0.5f);
            return () => faded == Color.Red && fader.sprite!.Alpha == 0.5f;
        },
        [nameof(InterfaceElementBase)] = node =>
        {
            var element = node.Add(new InterfaceElementBase());
            // The base class is expected to keep nothing: after both setters the getters still
            // answer white and an empty text.
            element.SetColor(Color.Red);
            element.SetText("Jorvat");
            return () => (element.GetColor(), element.GetText()) == (Color.White, "");
        },
        [nameof(VTest)] = _ =>
        {
            // The calls must run through without effect: no object called Fire appears and the
            // button's action is not run.
            var isPressed = false;
            VTest.Init();
            VTest.SetView(true);
            VTest.SetViewGroup("Tank", true);
            VTest.SetOrdGroup("Tank", 1);
            VTest.Show("Speed", 7);
            VTest.ShowG("Tank", "Speed", 7);
            VTest.SetSepLastVar();
            VTest.CounterG("Tank", "Shots");
            VTest.ResetCounterG("Tank", "Shots");
            VTest.AddBtn("Fire", () => isPressed = true);
            return () => !isPressed && Stage.Find("Fire") == null;
        },
        [nameof(SpriteGroup)] = node =>
        {
            // The first group spans both dots, the second group just one of them. Setting "gold"
            // on two sprites must change neither and leave the current name empty, while "silver"
            // on a single one is taken. The red is remembered by the group but does not reach the
            // dot, whereas the scale does, as it can be read back through the other group.
            var (first, second) = (Dot(node), Dot(node));
            var both = new SpriteGroup(node) { SpriteScale = new(2), SpriteColor = Color.Red };
            var one = new SpriteGroup(second.SceneObject);
            both.SetSprite("gold");
            one.SetSprite("silver");
            return () =>
                (first.SpriteName, one.CurrentSpriteName, both.CurrentSpriteName) == ("dot", "silver", "")
                && (both.SpriteColor, second.Color, one.SpriteScale) == (Color.Red, Color.White, new Vector2(2));
        },
        [nameof(PanelButton)] = node =>
        {
            // The first dot spans 40 to 60 and the second -30 to 10, so together they reach from
            // -30 to 60, which makes the expected height of 90.
            Dot(node).Sized(10, 20).At(0, 50);
            Dot(node).Sized(10, 40).At(0, -10);
            var button = node.Add(new PanelButton());
            button.CalculateHeight();
            return () => button.height == 90;
        },
        [nameof(StickerKit)] = node =>
        {
            StickerKit Sticker(int id) => node.AddChild("Sticker").Add(new StickerKit { id = id });
            var (worn, other) = (Sticker(3), Sticker(4));
            var decal = new Decal(new() { id = 3 });
            // Switched off first, so that being active in the end is the work of TryActivate. The
            // decal has id 3: the sticker with that id comes on, the one with id 4 is destroyed.
            worn.SceneObject.IsActive = false;
            worn.TryActivate(decal);
            other.TryActivate(decal);
            return () => worn.SceneObject.IsActive && other.IsDestroyed;
        },
        [nameof(SendMessageToChildren)] = node =>
        {
            var calls = 0;
            node.Add(new SendMessageToChildren { method = () => calls++ });
            // Off and on again: exactly two calls are expected over the whole case.
            Blink(node);
            return () => calls == 2;
        },
        [nameof(TouchableAreaChanger)] = node =>
        {
            var notices = 0;
            // The listener is in place before the object blinks, so both notices are counted.
            node.Add(new TouchableAreaChanger()).Listen(EventId.TouchableAreaChanged, () => notices++);
            Blink(node);
            return () => notices == 2;
        },
        [nameof(LogSceneObjectStateChange)] = node =>
        {
            var watcher = node.Add(new LogSceneObjectStateChange());
            watcher.Enabled = false;
            // Exactly two errors are expected, in this order: one for coming on, one for being
            // disabled. The leading space matters, as "deactivated" contains "activated" too.
            return () => TakeErrors() is [var on, var off] && on.Contains(" activated") && off.Contains(" deactivated");
        },
        [nameof(StateVisualizer)] = node =>
        {
            var (one, both) = (node.AddChild("One"), node.AddChild("Both"));
            // Just Left is lit, so the state that asks for Left is shown, and the one that asks
            // for Left and Right together is not.
            node.Add(new Lamps()).Show(Lamp.Left, new([Lamp.Left], [one]), new([Lamp.Left, Lamp.Right], [both]));
            return () => one.IsActive && !both.IsActive;
        },
        [nameof(UICameraAnchorsUpdater)] = node =>
        {
            // Built inactive, so the updater has to place anchors on objects that are switched off
            // as well. The upper right corner is the Max of the camera's extents.
            var corner = new SceneObject("Corner") { IsActive = false };
            corner.Add(new ScreenAnchor { Anchor = Anchor.UpperRight });
            node.With(corner, new UICameraAnchorsUpdater());
            return () => corner.Position.XY() == UiCamera.Current!.ScreenExtents.Max;
        },
        [nameof(VideoRecordMenuBehaviour)] = node =>
        {
            var back = Dot(node);
            var menu = node.Add(
                new VideoRecordContextMenu
                {
                    wrapper = back.SceneObject,
                    sprBg = back,
                    sprHover = Dot(node),
                    menuItems = [],
                }
            );
            // A frame passes before the wrapper is switched on, so that the menu's own start
            // cannot be taken for the hiding under test.
            Tick();
            menu.wrapper.IsActive = true;
            node.Add(new VideoRecordMenuBehaviour { contextMenu = menu }).HideContextMenu();
            return () => !menu.wrapper.IsActive;
        },
        [nameof(UIField)] = node =>
        {
            var gold = node.AddChild("Gold").Add(new UIField { depthmask = new("Mask") { IsActive = false } });
            node.Add(new PanelBtnsSwitcher { hangarFieldsList = [gold] });
            // Gives the switcher and its field a frame to start before the static call looks the
            // field up by its object's name.
            Tick();
            PanelBtnsSwitcher.SetFieldVisibleThruBlackLayer("Gold", true);
            return () => gold.depthmask.IsActive;
        },
        [nameof(ShowHideGUIPage)] = node =>
        {
            var part = node.AddChild("Part", new(900, 0, 0));
            part.Add(new ShowHideGUIPage { defaultPagePosition = Vector3.One });
            // The message must come after the component is added. It has to move the part from x =
            // 900 to its default position and switch it off.
            Dispatcher.Send(EventId.AfterLocalizationLoad);
            return () => part.LocalPosition == Vector3.One && !part.IsActive;
        },
        [nameof(LocalizationFontAgent)] = node =>
        {
            var label = node.Add(new Label { Font = Font.Regular });
            var agent = node.Add(new LocalizationFontAgent());
            agent.SetFontData(Font.Bold);
            // Null must leave the font as it was, so the bold one set before is still expected.
            agent.SetFontData(null);
            return () => label.Font == Font.Bold;
        },
        [nameof(UIMeshColliderCrutch)] = node =>
        {
            var dot = Dot(node);
            // The item is added bare, without the Pressable call used for the up-down button
            // below, so the component under test has to make it answer to the press.
            var item = dot.SceneObject.Add(new UiItem());
            dot.SceneObject.Add(new UIMeshColliderCrutch());
            Hand.Do("0,0 down");
            return () => item.IsPressed;
        },
        [nameof(JorvatUpDownButton)] = node =>
        {
            var face = Dot(node);
            node.Add(
                new JorvatUpDownButton
                {
                    Item = face.Pressable(),
                    objectsToChangeColor = [face.SceneObject],
                    downStateSpriteColor = Color.Red,
                }
            );
            Hand.Do("0,0 down");
            // Caught while the button is held, because the release turns it white again.
            var pressed = face.Color;
            Hand.Do("up");
            return () => (pressed, face.Color) == (Color.Red, Color.White);
        },
        [nameof(LabelButton)] = node =>
        {
            // The button is not told about this label, so it has to find it among its children.
            var caption = node.AddChild("Caption").Add(new Label());
            node.Add(new LabelButton()).Text = "Go";
            return () => caption.Text == "Go";
        },
        [nameof(AndroidMarket)] = node =>
        {
            var badge = node.AddChild("Badge");
            node.Add(new AndroidMarket { amazonObjects = [badge] });
            return () => !badge.IsActive;
        },
        [nameof(DebugBuildInfo)] = node =>
        {
            // The component is expected to switch off the very object it sits on.
            var info = node.AddChild("Info").Add(new DebugBuildInfo());
            return () => !info.SceneObject.IsActive;
        },
        [nameof(DebugLineDrawer)] = _ =>
        {
            DebugLineDrawer.DrawRandUp(Vector3.Zero, Color.Red);
            DebugLineDrawer.DrawRandDown(Vector3.Zero, Color.Red, duration: 0.5f);
            // One line may be left, the upward one that ends at y = 10. The downward one was given
            // half a second and must be gone.
            return () => DebugLines.Showing is [{ To.Y: 10 }];
        },
        [nameof(Throttle)] = node =>
        {
            var throttle = node.Add(new Throttle());
            var button = Dot(node).Pressable();
            button.Down += throttle.OnLowerThrottle;
            button.Released += throttle.OnThrottleBtnRelease;
            Hand.Do("0,0 down");
            // The value is static and changes with the release, so it is read in between: -1 while
            // held, 0 afterwards.
            var held = Throttle.AccelerationValue;
            Hand.Do("up");
            return () => (held, Throttle.AccelerationValue) == (-1, 0);
        },
        [nameof(ConsumablesDeadZone)] = node =>
        {
            var zone = node.Add(new ConsumablesDeadZone { boundingSprite = Dot(node) });
            // The dot lies in the middle of the screen, so its zone has to contain the centre,
            // which is (512, 384) on a screen of 1024 by 768.
            return () => zone.Coord().Contains(Screen.Size / 2) && !zone.NeedDeadzone();
        },
        [nameof(VehicleParametersPanel)] = node =>
        {
            foreach (var name in (string[])["ROFBar", "SpeedBar", "AttackBar", "ArmorBar"])
                node.AddChild(name)
                    .Add(
                        new DeltaProgressBar
                        {
                            fillerSliced = new(),
                            deltaSpritePos = new(),
                            deltaSpriteNeg = new(),
                            titleLabel = new(),
                            valueLabel = new(),
                            deltaLabel = new(),
                            positiveColor = default,
                            negativeColor = default,
                            Enabled = false,
                        }
                    );
            var panel = node.Add(new VehicleParametersPanel());
            return () =>
                new[] { panel.armorBar, panel.attackBar, panel.speedBar, panel.rofBar }
                    .Select(bar => bar?.SceneObject.Name)
                    .SequenceEqual(["ArmorBar", "AttackBar", "SpeedBar", "ROFBar"]);
        },
        [nameof(CameraLookPoints)] = node =>
        {
            CamLookPoint View(string name) => new(new(name), new("pivot"));
            // The look points are in place before the camera parameters are added, which have to
            // find them. Each bears the name of a module type, so comparing names shows whether Of
            // picks the right one.
            node.AddChild("CamLookPoints")
                .Add(
                    new CameraLookPoints
                    {
                        Engine = View("Engine"),
                        Cannon = View("Cannon"),
                        Reloader = View("Reloader"),
                        Armor = View("Armor"),
                        Tracks = View("Tracks"),
                    }
                );
            var points = node.Add(new HangarVehicleCamParams()).CameraLookPoints!;
            return () => TankModules.Types.All(type => points.Of(type).LookPoint.Name == $"{type}");
        },
        [nameof(IndestructibleObject)] = _ =>
        {
            // Both are created apart from the case's object, since the first becomes persistent
            // and has to outlast what surrounds it. The second is a duplicate and must be
            // destroyed.
            var (first, second) = (SceneObject.Create("First"), SceneObject.Create("Second"));
            first.Add(new IndestructibleObject());
            second.Add(new IndestructibleObject());
            return () => first is { IsPersistent: true, IsDestroyed: false } && second.IsDestroyed;
        },
        [nameof(LifeDestroyTimer)] = node =>
        {
            var (brief, lasting) = (node.AddChild("Brief"), node.AddChild("Lasting"));
            // One life ends before the condition is asked and the other after it, so the timer can
            // be neither ignored nor cut short.
            brief.Add(new LifeDestroyTimer { lifeTime = 0.5f });
            lasting.Add(new LifeDestroyTimer { lifeTime = 2 });
            return () => brief.IsDestroyed && !lasting.IsDestroyed;
        },
        [nameof(ComponentSingleton<>)] = node =>
        {
            // Asking for the instance while there is none creates one and initialises it once. The
            // component added later must neither replace it nor be initialised.
            var made = OnlyOne.instance;
            var later = node.Add(new OnlyOne());
            return () => OnlyOne.instance == made && (made.Inits, later.Inits) == (1, 0);
        },
    };

    /// <summary>
    /// Each lamp has a bit of its own, so several can be lit in one value.
    /// </summary>
    [Flags]
    enum Lamp
    {
        Left = 1,
        Right = 2,
    }

    /// <summary>
    /// Leaves the object active. It has to be active beforehand too, or the first step changes
    /// nothing.
    /// </summary>
    static void Blink(SceneObject node)
    {
        node.IsActive = false;
        node.IsActive = true;
    }

    /// <summary>
    /// Gives the case a concrete visualizer and a public way to SetState.
    /// </summary>
    sealed class Lamps : StateVisualizer
    {
        public void Show(Lamp lit, params VisualState<Lamp>[] states) => SetState(lit, states);
    }

    sealed class OnlyOne : ComponentSingleton<OnlyOne>
    {
        /// <summary>
        /// Tells the component that became the instance, with 1, from a latecomer, with 0.
        /// </summary>
        public int Inits { get; private set; }

        public override void Init() => Inits++;
    }
}
