/*
 * Displays a single notification and animates its appearance. Instantiate creates the window and
 * registers it with the hangar camera, and OnDestroyed takes it off that list again. FillData can
 * be called anew on an open window: it replaces the texts and the picture and binds the prepared
 * buttons that match. The opening animation is separate and starts in OnEnabled.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Shows one notification: its title, picture, text and buttons.</summary>
public sealed class NotificationWindow : Component
{
    const float Beat = 0.5f;

    public required Label lblHeader;
    public required Label lblText;
    public required Sprite sprBackground;
    public required ScrollArea scrollableArea;
    public required NotificationWindowButton[] windowButtons;
    public required StackLayout buttonRow;
    public required SceneObject sprBgr;
    public required SceneObject sprCorners;
    public required SceneObject sprNews;
    public required SceneObject sprGift;

    Tween? opening;

    public static NotificationWindow? Instance
    {
        get => Sole<NotificationWindow>.Instance;
        private set => Sole<NotificationWindow>.Instance = value;
    }

    public static NotificationWindow Instantiate(Template<NotificationWindow> template, SceneObject parent)
    {
        Instance = template.Instantiate(parent);
        Instance.SceneObject.Name = nameof(NotificationWindow);
        HangarCameraController.Instance?.nonCamRotationWindows.Add(Instance.SceneObject);
        return Instance;
    }

    public void FillData(Notification notification, Action afterClick)
    {
        lblHeader.Text = notification.header;
        lblText.Text = notification.text;
        ShowPicture(notification.texture);
        sprGift.IsActive = notification.buttons.Any(wanted => wanted.button == NotificationButtonKind.Acquire);
        sprNews.IsActive = !sprGift.IsActive;
        scrollableArea.Value = 0;
        // All are hidden first, because the window may still show the buttons of the previous
        // notification.
        MiscTools.SetObjectsActivity(windowButtons, false);
        foreach (var (index, wanted) in notification.buttons.Index())
        foreach (var button in windowButtons.Where(button => button.button == wanted.button))
        {
            button.Setup(wanted, notification.id, afterClick);
            button.SceneObject.IsActive = true;
            // The order in the notification decides the place in the row: for Close and Action,
            // Close goes to 0 and Action to 1.
            buttonRow.Insert(index, button.SceneObject);
        }
    }

    /// <summary>Presses the button that does nothing but close. A gift has none, and waits for the next start.</summary>
    public bool Dismiss()
    {
        var closing = windowButtons.FirstOrDefault(button =>
            button is { SceneObject.IsActive: true, button: NotificationButtonKind.OK or NotificationButtonKind.Close }
        );
        // This is the path of a real click, so the backend is told and the notification leaves the
        // list.
        closing?.ClickedHandler();
        return closing is not null;
    }

    protected override void OnEnabled()
    {
        // Back to the starting state, so that the animation plays in full whenever the window is
        // enabled.
        sprBgr.LocalScale = sprCorners.LocalScale = new(0, 0, 1);
        lblHeader.Alpha = lblText.Alpha = 0;
        opening = Tween.Sequence(
            Tween.Interval(Beat),
            sprBgr.TweenScale(Vector3.One, Beat).Eased(Ease.OutBack),
            lblHeader.TweenAlpha(1, Beat).Eased(Ease.OutBack).After(Beat),
            lblText.TweenAlpha(1, Beat).Eased(Ease.OutBack).After(Beat),
            sprCorners.TweenScale(new(1.1f, 1.1f, 1), 0).After(Beat),
            sprCorners.TweenScale(Vector3.One, Beat).Eased(Ease.OutQuart).After(Beat)
        );
    }

    /// <summary>
    /// Keeps an unfinished opening from running on while the window is disabled.
    /// </summary>
    protected override void OnDisabled() => opening?.Kill();

    protected override void OnDestroyed() => HangarCameraController.Instance?.nonCamRotationWindows.Remove(SceneObject);

    void ShowPicture(Texture? picture)
    {
        sprBackground.Texture = picture;
        sprBackground.SceneObject.IsActive = picture is not null;
        // Only shrinks, and keeps the proportions: with a text frame 400 wide, a picture of 1000 x
        // 500 is scaled by 0.4 to 400 x 200, while one 300 wide keeps its size.
        if (picture is not null)
            sprBackground.Size = picture.Size * MathF.Min(lblText.Frame.X / picture.Width, 1);
    }
}
