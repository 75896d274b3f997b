/*
 * Builds the input configuration from fixed tables of actions, keys, wheel directions and touch
 * elements. Input passes the result of Configuration to InputMapping before it fetches the player,
 * then enables the tank category by name. The keys are split in two: the tank keys can be rebound
 * and are stored, while the fixed ones stay as they are and are refused by the remapping page. The
 * tank table also serves as the measure of a usable stored map, so adding a row there makes stored
 * maps without that action fall back to the defaults.
 */
using Jorvat.Game.Vehicle;
using static Jorvat.Game.Controls.BindingActions;

namespace Jorvat.Game.Controls;

/// <summary>The game's actions, and the keys, mouse parts and on-screen controls bound to them out of the box.</summary>
public static class DefaultBindings
{
    const ActionKind Axis = ActionKind.Axis;
    const ActionKind Button = ActionKind.Button;
    /// <summary>
    /// Negative, so that it cannot meet an action id. Configuration drops the bindings that carry
    /// it.
    /// </summary>
    const int Unbound = -1;

    /// <summary>Holds the keys that the player cannot rebind.</summary>
    static readonly MapCategory FixedCategory = new(0, "Default", IsUserAssignable: false, StartsEnabled: true);

    /// <summary>
    /// The id is part of the settings key of each stored map, so another number would leave the
    /// player's saved keys unfound. IsUserAssignable makes StoredBindings look for those maps.
    /// </summary>
    public static readonly MapCategory TankCategory = new(1, "Tank", IsUserAssignable: true);

    /// <summary>
    /// Pairs each id with the name that Input is asked for. The kind must suit the reader: axes are
    /// read with GetAxis, buttons with GetButton or GetButtonDown.
    /// </summary>
    static readonly InputAction[] Actions =
    [
        new(Default_Move_Forward_Backward, ActionNames.Move, Axis),
        new(Default_Strafe_Left_Right, ActionNames.Strafe, Axis),
        new(Default_Turn_Left_Right, ActionNames.Turn, Axis),
        new(Default_Turn_Up_Down, ActionNames.Tilt, Axis),
        new(Default_Turret_Rotation, ActionNames.TurretRotation, Axis),
        new(Default_Auto_Turret_Rotation, ActionNames.AutoTurretRotation, Axis),
        new(Default_Fire_Primary, ActionNames.FirePrimary, Button),
        new(Default_Single_Tap, ActionNames.SingleTap, Button),
        new(Default_Double_Tap, ActionNames.DoubleTap, Button),
        new(Default_Center_Turret, ActionNames.CenterTurret, Button),
        new(Default_Zoom, ActionNames.Zoom, Button),
        new(Default_ZoomIn, ActionNames.ZoomIn, Button),
        new(Default_ZoomOut, ActionNames.ZoomOut, Button),
        new(Default_CruiseControl, ActionNames.CruiseControl, Button),
        new(Default_UseConsumable1, ActionNames.UseConsumable1, Button),
        new(Default_UseConsumable2, ActionNames.UseConsumable2, Button),
        new(Default_UseConsumable3, ActionNames.UseConsumable3, Button),
        new(Default_Hasten_Respawn, ActionNames.HastenRespawn, Button),
        new(Default_Back, ActionNames.Back, Button),
        new(Default_OpenBattleChat, ActionNames.OpenBattleChat, Button),
        new(Default_OpenBattleSettings, ActionNames.OpenBattleSettings, Button),
        new(Default_UnlockMouse, ActionNames.UnlockMouse, Button),
    ];

    /// <summary>Two keys for each action and direction, as the remapping page shows them.</summary>
    static readonly InputBinding[] TankKeys =
    [
        .. Keys(Default_Move_Forward_Backward, Key.W, Key.Up),
        .. Keys(Default_Move_Forward_Backward, Key.S, Key.Down, AxisDirection.Negative),
        .. Keys(Default_Turn_Left_Right, Key.D, Key.Right),
        .. Keys(Default_Turn_Left_Right, Key.A, Key.Left, AxisDirection.Negative),
        .. Keys(Default_Turret_Rotation, Key.E, Key.X),
        .. Keys(Default_Turret_Rotation, Key.Q, Key.Z, AxisDirection.Negative),
        .. Keys(Default_Fire_Primary, Key.Space),
        .. Keys(Default_Zoom, Key.LeftShift),
        .. Keys(Default_Center_Turret, Key.C),
        .. Keys(Default_CruiseControl, Key.R),
        .. Keys(Default_UseConsumable1, Key.Digit1, Key.Keypad1),
        .. Keys(Default_UseConsumable2, Key.Digit2, Key.Keypad2),
        .. Keys(Default_UseConsumable3, Key.Digit3, Key.Keypad3),
    ];

    /// <summary>
    /// IsFixed reads this table too, so a key added here can no longer be chosen on the remapping
    /// page. Two rows with one action, as for UnlockMouse, let either key work it.
    /// </summary>
    static readonly InputBinding[] FixedKeys =
    [
        InputBinding.OfKey(Default_Back, Key.Escape),
        InputBinding.OfKey(Default_OpenBattleSettings, Key.Tab),
        InputBinding.OfKey(Default_OpenBattleChat, Key.T),
        InputBinding.OfKey(Default_Hasten_Respawn, Key.Enter),
        InputBinding.OfKey(Default_UnlockMouse, Key.LeftAlt),
        InputBinding.OfKey(Default_UnlockMouse, Key.LeftControl),
    ];

    /// <summary>The mouse's buttons are not here: they count only while the camera passes them on.</summary>
    static readonly InputBinding[] Wheel =
    [
        InputBinding.OfMouse(Default_ZoomIn, MouseElement.WheelUp),
        InputBinding.OfMouse(Default_ZoomOut, MouseElement.WheelDown),
    ];

    /// <summary>An element's id is its place. The fire buttons come first, because they go by their shell type.</summary>
    static readonly (string Name, ActionKind Kind, int Action)[] Touch =
    [
        .. Enum.GetValues<ShellType>()
            .Select(type => ($"Fire {type}", Button, type == ShellType.Usual ? Default_Fire_Primary : Unbound)),
        (TouchElements.MoveX, Axis, Default_Turn_Left_Right),
        (TouchElements.MoveY, Axis, Default_Move_Forward_Backward),
        (TouchElements.ScreenX, Axis, Default_Turret_Rotation),
        (TouchElements.ScreenY, Axis, Default_Turn_Up_Down),
        (TouchElements.AutoAiming, Axis, Default_Auto_Turret_Rotation),
        (TouchElements.SingleTap, Button, Default_Single_Tap),
        (TouchElements.DoubleTap, Button, Default_Double_Tap),
        (TouchElements.CenterTurret, Button, Default_Center_Turret),
        (TouchElements.MouseLeft, Button, Default_Fire_Primary),
        (TouchElements.MouseRight, Button, Default_Zoom),
    ];

    /// <summary>
    /// Registers the touch controller under TouchElements.Tag, by which Input.TouchController finds
    /// it again.
    /// </summary>
    public static InputConfiguration Configuration()
    {
        // Includes the elements without an action. With n shell types the fire buttons take ids 0
        // to n-1 and MoveX gets n.
        VirtualController touch = new(
            TouchElements.Tag,
            [.. Touch.Select((element, id) => new VirtualElement(id, element.Name, element.Kind))]
        );
        // The ids are taken before the filter, so they match those of the elements above.
        // Filtering first would close the gaps left by unbound fire buttons and tie later actions
        // to the wrong elements.
        var touchBindings = Touch
            .Select((element, id) => InputBinding.OfElement(element.Action, id))
            .Where(binding => binding.ActionId != Unbound);
        return new()
        {
            Actions = Actions,
            Categories = [FixedCategory, TankCategory],
            VirtualControllers = [touch],
            DefaultMaps =
            [
                new(InputController.OfKeyboard, FixedCategory.Id, FixedKeys),
                new(InputController.OfKeyboard, TankCategory.Id, TankKeys),
                new(InputController.OfMouse, TankCategory.Id, Wheel),
                new(touch, TankCategory.Id, touchBindings),
            ],
        };
    }

    /// <summary>Whether the key has a meaning that the player cannot change. F11 is the window's.</summary>
    public static bool IsFixed(Key key) => key == Key.F11 || FixedKeys.Any(binding => binding.Key == key);

    /// <summary>Whether a map has a place for every key that the player can rebind.</summary>
    public static bool IsComplete(ControllerMap? map) =>
        map is not null && TankKeys.All(key => map.BindingsOf(key.ActionId, key.Direction).Length >= 2);

    /// <summary>
    /// Gives two bindings even for a single key: Keys(Default_Zoom, Key.LeftShift) yields LeftShift
    /// and then Key.None. The empty one holds the place that the remapping page shows as unassigned
    /// and later replaces, and without it IsComplete, which asks for two per action and direction,
    /// would reject the map.
    /// </summary>
    static InputBinding[] Keys(
        int action,
        Key first,
        Key second = Key.None,
        AxisDirection direction = AxisDirection.Positive
    ) => [InputBinding.OfKey(action, first, direction), InputBinding.OfKey(action, second, direction)];
}
