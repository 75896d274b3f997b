/*
 * Makes the movement joystick, the fire button and the zoom button, which Build places in the
 * lower corners and shows or hides through BattleButtonsManager. Each method draws the face, hands
 * its sprites to the component that runs it, and wraps the face in a group made movable under its
 * own id. The component goes on that group, so it moves along with the face.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

public static partial class OnScreenControls
{
    static JoystickController Stick()
    {
        const float Size = 280;
        var back = Kit.Sprite("button_round", Size, Size).Named("MoveStick").Tinted(Color.White with { A = 0.6f });
        var knob = Kit.Sprite("circle", 104, 104).Named("Knob").Tinted(Theme.Ink with { A = 0.8f });
        // Each direction is a unit step times 106: "up" lands at (0, 106) and "left" at (-106, 0),
        // inside the back's radius of 140.
        foreach (var (arrow, x, y) in new[] { ("up", 0, 1), ("down", 0, -1), ("left", -1, 0), ("right", 1, 0) })
            back.Holding(Kit.Icon($"icon_{arrow}", 32).Tinted(Theme.Soft).At(x * 106, y * 106));
        // The touch area covers the whole back and not just the knob, so a drag can begin anywhere
        // on it.
        back.Holding(knob).SceneObject.Add(new UiItem { Covers = back, KeepsDrags = true });
        return Kit.Group("Joystick", back)
            .Movable("joystick", Size)
            .Add(
                new JoystickController
                {
                    boundingSprite = back,
                    sprJoystickLevel = knob,
                    trimmedBorder = 40,
                }
            );
    }

    static FireButtonKQ Fire()
    {
        const float Size = 200;
        var back = Kit.Sprite("button_round", Size, Size).Named("btnFire");
        var glow = Kit.Sprite("glow", Size, Size).Tinted(Theme.Orange).Hidden();
        var icon = Kit.Icon("icon_shell", 104).Tinted(Theme.Gold);
        // The icon was tinted gold above, the same as its normal colour here; keep the two equal,
        // or the button starts in a colour that fits neither state.
        var button = new FireButtonKQ
        {
            shellType = ShellType.Usual,
            fireButton = back.Holding(glow, icon).Pressable(),
            sprFireButton = back,
            sprGlow = glow,
            sprIcon = icon,
            sprIconNormalColor = Theme.Gold,
            sprIconReloadingColor = Theme.Faint,
        };
        return Kit.Group("FireButton", back).Movable("fire", Size).Add(button);
    }

    static ZoomButton Zoom()
    {
        const float Size = 120;
        var back = Kit.Sprite("button_round", Size, Size).Named("btnZoom");
        var icon = Kit.Icon("icon_zoom_in", 56);
        var button = new ZoomButton
        {
            UIItem = back.Holding(icon).Pressable(),
            bgSprite = back,
            zoomSprite = icon,
            InZoomColor = Theme.Gold,
            NonZoomColor = Theme.Ink,
        };
        return Kit.Group("ZoomButton", back).Movable("zoom", Size).Add(button);
    }
}
