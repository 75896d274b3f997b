/*
 * Turns the table of actions into rows of a label and two key buttons, and sets them in two
 * columns over the reset, cancel and save buttons. Build creates the page component first, because
 * KeyButton registers each button's label with it and binds the click to it. The caller gets the
 * component through the out parameter and has to attach it to an object.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using static Jorvat.Game.Controls.BindingActions;

namespace Jorvat.Scenes.Controls;

/// <summary>The window of the key remapping page.</summary>
public static class KeysWindow
{
    const AxisDirection Positive = AxisDirection.Positive;
    const AxisDirection Negative = AxisDirection.Negative;

    /// <summary>
    /// An axis takes two lines with opposite directions: forward is the positive side of the move
    /// action, backward the negative. The order is that of the screen, and Build cuts it after the
    /// seventh line, so a line added or moved shifts the columns.
    /// </summary>
    static readonly (string Name, int Action, AxisDirection Direction)[] Lines =
    [
        ("MoveForward", Default_Move_Forward_Backward, Positive),
        ("MoveBackward", Default_Move_Forward_Backward, Negative),
        ("TurnLeft", Default_Turn_Left_Right, Negative),
        ("TurnRight", Default_Turn_Left_Right, Positive),
        ("TurretLeft", Default_Turret_Rotation, Negative),
        ("TurretRight", Default_Turret_Rotation, Positive),
        ("CenterTurret", Default_Center_Turret, Positive),
        ("Fire", Default_Fire_Primary, Positive),
        ("Zoom", Default_Zoom, Positive),
        ("CruiseControl", Default_CruiseControl, Positive),
        ("Consumable1", Default_UseConsumable1, Positive),
        ("Consumable2", Default_UseConsumable2, Positive),
        ("Consumable3", Default_UseConsumable3, Positive),
    ];

    public static StackLayout Build(out UserRemapKeyboard remapping)
    {
        // The local copy is needed because a lambda cannot capture an out parameter. The labels
        // start empty and grow with each KeyButton call.
        var page = remapping = new() { labels = [] };
        // Spreading the query into the array runs it here, once, which matters since KeyButton
        // changes the page: 13 lines with two slots give 26 labels, in row order.
        SceneEntity[] rows =
        [
            .. Lines.Select(line =>
                Kit.Row(
                    Kit.Label($"lblKey{line.Name}").Aligned(Anchor.MiddleLeft).Sized(290, 0),
                    KeyButton(page, line, 0),
                    KeyButton(page, line, 1)
                )
            ),
        ];
        // The right column has six rows against seven, so a space as high as a key fills it up.
        // Cancel joins two calls that run in order: the maps are loaded again, then the page is
        // left.
        return Kit.Window(
            "Keys",
            Kit.Title("lblKeysTitle"),
            Kit.Label("lblKeysHint", Theme.Caption),
            Kit.Row(Kit.Column(rows[..7]).Gap(10), Kit.Column([.. rows[7..], Kit.Space(0, 54)]).Gap(10)).Gap(64),
            Kit.Paragraph("lblKeysFixed", 1380, style: Theme.Caption),
            Kit.Row(
                Kit.Button("btnResetKeys", page.ResetOnDefault, "lblControlsReset"),
                Kit.Button("btnCancelKeys", (Action)page.LoadAllMaps + GUIPager.Back, "lblControlsCancel"),
                Kit.MainButton("btnSaveKeys", UserRemapKeyboard.SaveAllMaps, "lblControlsSave")
            )
        );
    }

    static UiItem KeyButton(UserRemapKeyboard page, (string Name, int Action, AxisDirection Direction) line, int slot)
    {
        var text = Kit.Text("Key", "", Theme.Strong).Stretch(12, 4);
        var face = Kit.Sprite("slot", 190, 54).Named($"{line.Name}{slot + 1}").Holding(text);
        var blink = new TweenBlink
        {
            objectsToAnimate = [text.SceneObject],
            stateOnAwake = true,
            showingTime = 0.15f,
            pauseTime = 0.25f,
        };
        // The label ties an action, its direction and a slot to the text that shows the key and to
        // the blinking of that text. The click below passes this same label, which tells the page
        // which of the buttons was pressed.
        UserRemapKeyboard.KeyLabel label = new(line.Action, line.Direction, slot, text, face.SceneObject.Add(blink));
        page.labels = [.. page.labels, label];
        return face.Pressable(() => page.ClickButton(label));
    }
}
