/*
 * Builds the controls of a battle and the JoystickManager that refers to them; both the battle and
 * the hangar's layout page start from Build. Each control's method wires sprites to a component
 * and ends in Movable, which adds the room, the drag handle and the SmartControl. Build then
 * anchors the finished controls to the screen's edges and gathers them in the manager. Keys,
 * clicks and toggles are joined to the components here, while the work itself is done by those
 * components.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The buttons and the joystick of a battle, in their designed places. The player can move and scale each.</summary>
public static partial class OnScreenControls
{
    /// <summary>The height of the middle of the row along the lower edge.</summary>
    const float RowY = 76;
    /// <summary>
    /// The side of a consumable's face. The slots' spacing, the reload ring, the refusal's height
    /// and the movable room all follow from it.
    /// </summary>
    const float SlotSize = 96;

    /// <summary>
    /// The manager's object holds "OnScreenControls", and that all the controls but the cruise control, whose keys must
    /// be heard while the others are hidden. Its "CruiseFace" is hidden with them.
    /// </summary>
    public static JoystickManager Build(FloatSpeedXYJoystick? turretJoystick = null)
    {
        // The controls come first, because both the places below and the manager need references
        // to them.
        var stick = Stick();
        var fire = Fire();
        var zoom = Zoom();
        var cruise = Cruise();
        var consumables = Consumables();
        var indicator = TurretIndicator();
        // Holds the anchoring objects and not the controls themselves, so switching one hides the
        // control beneath it without changing the control's own flag.
        var touchOnly = new BattleButtonsManager
        {
            joystick = Kit.Anchored(Anchor.LowerLeft, stick.At(240, 400)).SceneObject,
            fire = Kit.Anchored(Anchor.LowerRight, fire.At(-230, 250)).SceneObject,
            zoom = Kit.Anchored(Anchor.LowerRight, zoom.At(-470, 150)).SceneObject,
        };
        // The indicator stands 236 left of the middle and the cruise control 236 right of it, with
        // the consumables between. The cruise control looks like part of this row but is anchored
        // separately, outside "OnScreenControls".
        var row = Kit.Anchored(Anchor.LowerCenter, indicator.At(-236, RowY), consumables);
        var controls = Kit.Group("OnScreenControls", row, touchOnly.joystick, touchOnly.fire, touchOnly.zoom);
        // The turret joystick may be null, as on the hangar's page; then nothing is added for it
        // and the manager's field is null too.
        return Kit.Group(
                "JoystickManager",
                controls.With(turretJoystick?.SceneObject),
                Kit.Anchored(Anchor.LowerCenter, cruise.At(236, RowY))
            )
            .With(touchOnly)
            .Add(
                new JoystickManager
                {
                    JoystickController = stick,
                    FloatSpeedXYJoystick = turretJoystick,
                    FireButton = fire,
                    ZoomButton = zoom,
                    CruiseControl = cruise,
                    Module_ConsumableButtons = consumables,
                    Module_TurretRotationIndicator = indicator,
                    AllButtonOnSceneForDeadZones = [stick, fire, zoom, cruise, indicator],
                }
            );
    }

    /// <summary>
    /// The holder keeps the component and the key hint, and the visible part lies one level lower
    /// in "CruiseFace". Hiding the face therefore leaves the component's object active.
    /// </summary>
    static CruiseControl Cruise()
    {
        var back = Kit.Sprite("panel", 80, 80).Named("btnCruise");
        var off = Kit.Icon("icon_upgrade", 44).Tinted(Theme.Soft);
        var on = Kit.Group("On", Kit.Sprite("slot_selected", 80, 80), Kit.Icon("icon_upgrade", 44).Tinted(Theme.Gold));
        var toggle = Kit.Switchable(back.Holding(off, on), on, off.SceneObject, null);
        var holder = Kit.Group("CruiseControl", Kit.Group("CruiseFace", back));
        var cruise = new CruiseControl
        {
            toggleBtn = toggle,
            wrapper = back.SceneObject,
            maintenanceSprite = back,
            hintManager = Hint(holder, back, BindingActions.Default_CruiseControl),
        };
        // The new value is dropped, so OnToggle is called alike for switching on and off.
        toggle.Changed += _ => cruise.OnToggle();
        return holder.Movable("autoMove", 80).Add(cruise);
    }

    static Module_TurretRotationIndicator TurretIndicator()
    {
        var back = Kit.Sprite("panel", 80, 80).Named("btnCenterTurret");
        // The barrel is a child of the round turret, so turning the circle swings it about the
        // centre. It is 26 long with its middle at 19, and so reaches from 6 to 32, overlapping
        // the circle's radius of 11 without a gap.
        var turret = Kit.Sprite("circle", 22, 22).Tinted(Theme.Gold).Holding(Kit.Fill(Theme.Gold, 5, 26).At(0, 19));
        var figure = Kit.Group(
            "Figure",
            Kit.Fill(Theme.Soft, 8, 46).At(-16, 0),
            Kit.Fill(Theme.Soft, 8, 46).At(16, 0),
            Kit.Fill(Theme.Faint, 22, 38),
            turret
        );
        var holder = Kit.Group("TurretIndicator", back.Holding(figure));
        // The draw group is on the figure alone, so the idle fading of the component leaves the
        // plate behind it as it is.
        var indicator = new Module_TurretRotationIndicator
        {
            wrapper = back.SceneObject.Add<StateEventSender>(),
            sprTurret = turret,
            uiitem = back.Pressable(),
            objectsToChangeAlpha = figure.Add<DrawGroup>(),
            idleAlpha = 0.45f,
            hintManager = Hint(holder, back, BindingActions.Default_Center_Turret),
        };
        return holder.Movable("rotationView", 80).Add(indicator);
    }

    /// <summary>
    /// Builds slots 0 to 2. The list's order is the slot order, which also picks the action and the
    /// key of each button.
    /// </summary>
    static Module_ConsumableButtons Consumables()
    {
        List<BattleConsumableButton> buttons = [.. Enumerable.Range(0, 3).Select(Consumable)];
        var wrapper = Kit.Group("Wrapper", [.. buttons]);
        return Kit.Group("Consumables", wrapper)
            .Add(new Module_ConsumableButtons { buttons = buttons, wrapper = wrapper.Add<StateEventSender>() });
    }

    /// <summary>
    /// The slot counts from 0 here, while names and ids count from 1: slot 0 is "btnConsumable1"
    /// and "bonus1".
    /// </summary>
    static BattleConsumableButton Consumable(int slot)
    {
        var back = Kit.Sprite("panel", SlotSize, SlotSize).Named($"btnConsumable{slot + 1}");
        var icon = Kit.Icon("slot_empty", 64).At(0, 2);
        var count = Kit.Text("Count", "", Theme.Strong).Shadowed().Aligned(Anchor.LowerRight).At(38, -42);
        var bar = Kit.Ring("Reload", SlotSize - 14, Theme.Gold).Adjust(ring => ring.Back.Color = Color.Clear);
        var seconds = Kit.Text("Wait", "", Theme.Title).Shadowed();
        var content = Kit.Group("Content", icon, bar, count, seconds);
        var item = back.Holding(content).Pressable();
        // Places the slots around the middle: slot 0 is one step to the left, slot 1 at the centre
        // and slot 2 one step to the right, a step being the face plus the gap.
        var holder = Kit.Group($"Consumable{slot + 1}", back).At((slot - 1) * (SlotSize + Theme.Gap), RowY);
        // The hint adds the slot to the first consumable's action number, so the three actions
        // must keep consecutive numbers.
        var button = new BattleConsumableButton
        {
            item = item,
            Sprite = icon,
            countWrapper = count.SceneObject,
            lblCount = count,
            // Only the icon fades: the count, the key and the reload must stay readable.
            activatedScript = back.SceneObject.Add(
                new ActivatedUpDownButton
                {
                    Item = item,
                    alwaysActiveUIItem = true,
                    inactiveAlpha = 0.3f,
                    objectsToChangeAlpha = [icon.SceneObject],
                }
            ),
            bar = bar,
            rotateWrapper = content,
            bgSprite = back,
            hintManager = Hint(holder, back, BindingActions.Default_UseConsumable1 + slot),
        };
        // The initialisers run in the written order, and the label's one declares the variable
        // that the refusal's row uses, so the two cannot be swapped. The row starts hidden, 48 +
        // 40 = 88 above the slot's middle. The shaking moves only the content and not the plate.
        var status = new ConsumableStatus
        {
            button = button,
            action = Module_ConsumableButtons.UseActions[slot],
            lblWait = seconds,
            lblRefusal = Kit.Text("Refusal", "", Theme.Strong).Tinted(Theme.Ink).As(out var refusal),
            refusal = Kit.Row(refusal)
                .Pad(14, 4)
                .Backed("plate", Theme.Shade)
                .At(0, SlotSize / 2 + 40)
                .Hidden()
                .SceneObject,
            shake = content.Add(
                new TweenShake
                {
                    animationType = TweenShake.AnimationType.Random,
                    duration = 0.25f,
                    magnitude = 5,
                }
            ),
        };
        holder.Holding(status.refusal).Add(status);
        // Handlers run in the order they are added, so the status gets the press before the button
        // acts on it. Swapping them would show the status whatever the click had already changed.
        item.Clicked += status.OnPress;
        item.Clicked += button.OnClick;
        return holder.Movable($"bonus{slot + 1}", SlotSize).Add(button);
    }

    /// <summary>The action's key, on a small plate over the face's upper left corner.</summary>
    static HintManager Hint(SceneObject holder, Sprite face, int actionId)
    {
        // The plate starts hidden and its text empty; the HintManager gets both, with the action
        // whose key is meant. It sits on the control's holder, while the plate belongs to the face
        // and disappears with it.
        var plate = BattleHud.KeyHint("", out var key);
        face.Holding(plate.Hidden());
        return holder.Add(
            new HintManager
            {
                wrapper = plate.SceneObject,
                label = key,
                actionId = actionId,
            }
        );
    }

    /// <summary>Gives a control its room, and the handle by which the layout editor drags it.</summary>
    static SceneObject Movable(this SceneObject holder, string id, float size)
    {
        // One box serves as the bounds of the control and as the target of its handle, so its size
        // should match the face.
        var room = Kit.Box("Room", size, size);
        var frame = Kit.Sprite("frame", size + 10, size + 10).Named($"Handle_{id}");
        // The frame is 10 larger than the control, 5 on each side, and stays hidden until
        // something switches the handle on.
        var handle = frame.Holding(Kit.Icon("icon_move", 24).Dock(Anchor.UpperRight, 10, 10)).Hidden().SceneObject;
        var grip = handle.Add(new UiItem { Covers = frame, KeepsDrags = true });
        // The drag moves the holder and not the handle; being the holder's child, the handle
        // follows together with the face.
        var drag = handle.Add(new UIDragItemNEW { uiItem = grip, targetTransform = holder });
        handle.Add(
            new ButtonItemRZ
            {
                dragitem = drag,
                sprite = frame,
                targetCollider = room,
            }
        );
        // The ids given in this class are all different, and a new control needs one of its own.
        // The holder is returned so that callers can add their component to the very object that
        // is dragged.
        return holder
            .Holding(room, handle)
            .With(
                new SmartControl
                {
                    PrefsUniqId = id,
                    Target = holder,
                    BoundsCollider = room,
                    DraggableWrapper = handle,
                }
            );
    }
}
