/*
 * Toggles the window mode and keeps the button's label in step with it. ChangeState only resizes;
 * ScreenExtensions notices the new mode and sends WindowModeChanged, which refreshes the label
 * here.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>A button that switches between the full screen and a window. It is hidden until something shows it.</summary>
public sealed class Fullscreen : AbstractClassForButtons
{
    public LabelLocalizationAgent? fullscreenLabelAgent;

    public static void GoWindow() => Screen.Resize(960, 600, fullScreen: false);

    public static void GoFullscreen() =>
        Screen.Resize(Screen.DisplaySize.Width, Screen.DisplaySize.Height, fullScreen: true);

    public static void ChangeState()
    {
        if (Screen.IsFullScreen)
            GoWindow();
        else
            GoFullscreen();
    }

    /// <summary>
    /// Inactive sprites count too, and with no sprite at all the area is empty.
    /// </summary>
    public override Rect Coord() => SceneObject.GetBelow<Sprite>(includeInactive: true)?.ScreenRect ?? default;

    public override bool NeedDeadzone() => true;

    protected override void OnCreated()
    {
        this.Listen(EventId.WindowModeChanged, WindowModeChanged);
        SceneObject.IsActive = false;
    }

    /// <summary>
    /// The mode may have changed while the button was hidden, so the label is set anew on showing.
    /// </summary>
    protected override void OnEnabled() => WindowModeChanged();

    void WindowModeChanged()
    {
        // The label names the mode that a press leads to, not the present one.
        fullscreenLabelAgent?.key = Screen.IsFullScreen ? "lblWindow" : "lblFullscreen";
        fullscreenLabelAgent?.LocalizeLabel();
    }
}
