/*
 * Puts a screen of reserved places, a toolbar and the editor component around a set of controls.
 * The places drawn on the screen are the same objects that the area controller gets as its red
 * zones, so what is shown and what is reserved cannot drift apart. Toolbar, Reserved and Beyond
 * each make one kind of zone, and the caller receives the editor in order to open it.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The editor of the controls' places, alike in a battle and in the hangar.</summary>
public static class LayoutEditor
{
    /// <summary>Holds the editor's screen, the controls over it, and last the editor, which needs them created.</summary>
    public static SceneObject Around(JoystickManager controls, out BattleInterfaceSetting editor)
    {
        var screen = Kit.Page("LayoutScreen");
        var areas = new InterfaceAreaController();
        // Created before the zones because the toolbar among them binds its buttons to this
        // editor.
        editor = new()
        {
            wrapper = screen.SceneObject.Add<StateActiveChangeNotifier>(),
            iac = areas,
            m_joystickManager = controls,
        };
        // The map's place depends on the platform: tall in the upper right corner where joysticks
        // are shown, wide in the lower right elsewhere. The four boxes past the edges close off
        // the outside of the screen, and the toolbar counts as a zone as well.
        areas.redzone =
        [
            Reserved(470, 160, "icon_shield").Dock(Anchor.LowerLeft, 20, 20),
            GameData.IsTargetPlatformForShowingJoysticks
                ? Reserved(290, 460, "icon_map").Dock(Anchor.UpperRight, 20, 20)
                : Reserved(460, 290, "icon_map").Dock(Anchor.LowerRight, 20, 20),
            Reserved(370, 200, "icon_user").Dock(Anchor.UpperLeft, 20, 20),
            Kit.Box("Top", UiCamera.NativeSize.X, Theme.TopBarHeight).Dock(Anchor.UpperCenter),
            .. ((Anchor[])[Anchor.MiddleLeft, Anchor.MiddleRight, Anchor.UpperCenter, Anchor.LowerCenter]).Select(
                Beyond
            ),
            Toolbar(editor).Dock(Anchor.UpperCenter, 0, 130),
        ];
        screen.Holding([Kit.Dimmer(), .. areas.redzone]);
        return Kit.Group("Layout", screen, controls, Kit.Group("LayoutEditor").With(areas, editor));
    }

    /// <summary>
    /// Cancel and save both close the editor, by different methods: Hide alone, or HideWithSave.
    /// </summary>
    static StackLayout Toolbar(BattleInterfaceSetting editor) =>
        Kit.Window(
            "Toolbar",
            Kit.Title("lblLayoutTitle"),
            Kit.Label("lblLayoutHint", Theme.Caption),
            Kit.Row(
                Kit.IconButton("btnDownScale", "icon_minus", editor.OnBtnDownScaleClick),
                Kit.IconButton("btnUpScale", "icon_plus", editor.OnBtnUpScaleClick),
                Kit.Button("btnResetLayout", editor.ResetSettings, "lblControlsReset"),
                Kit.Button("btnCancelLayout", editor.Hide, "lblControlsCancel"),
                Kit.MainButton("btnSaveLayout", editor.HideWithSave, "lblControlsSave")
            )
        );

    /// <summary>The place of a part of the HUD that controls must leave free.</summary>
    static Sprite Reserved(float width, float height, string icon) =>
        Kit.Sprite("plate", width, height)
            .Tinted(Theme.Red with { A = 0.16f })
            .Holding(Kit.Icon(icon, 56).Tinted(Theme.Red with { A = 0.5f }));

    /// <summary>Everything past one edge of the screen.</summary>
    static UiLayout Beyond(Anchor edge)
    {
        // Far larger than the screen, so that each box also reaches past the corners and
        // neighbours leave no gap there.
        const float Size = 20000;
        // Dock's offsets run inwards, so a negative one pushes the box out by its whole size. At
        // the left edge, -20000 across puts the box's right side exactly on the screen's edge; for
        // the upper and lower edges the shift goes into the second offset.
        var isSide = edge is Anchor.MiddleLeft or Anchor.MiddleRight;
        return Kit.Box("Beyond", Size, Size).Dock(edge, isSide ? -Size : 0, isSide ? 0 : -Size);
    }
}
