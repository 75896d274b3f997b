/*
 * Adds an empty window for notifications and gives its manager the means to fill it. AddTo passes
 * the Window method as the template and the page's wrapper as the parent for what is built. Window
 * makes one complete notification with its texts, pictures and all four kinds of button, and hands
 * each piece to the NotificationWindow component.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The window in which the backend's notifications appear.</summary>
public static class NotificationPage
{
    const float Width = 860;
    const float SpaceBetweenButtons = 25;

    public static void AddTo(HangarFrame frame)
    {
        // The window has no content of its own. Its holder stays active while the pager hides the
        // wrapper, so the manager sits on the holder.
        var holder = frame.AddWindow(NotificationsManager.PageName);
        holder.Add(
            new NotificationsManager
            {
                notificationWindowTemplate = new(Window),
                notificationWindowParentWrapper = holder.Children[0],
            }
        );
    }

    static NotificationWindow Window()
    {
        // One button for each kind used here, tagged with that kind so that the window's component
        // can tell them apart.
        NotificationWindowButton[] buttons =
        [
            Button(NotificationButtonKind.OK, Kit.MainButton("btnOk")),
            Button(NotificationButtonKind.Close, Kit.Button("btnClose", caption: "lblCloseWindow")),
            Button(
                NotificationButtonKind.Acquire,
                Kit.BuyButton("btnAcquire", caption: "lblNotificationAcquire", icon: "icon_gift")
            ),
            Button(NotificationButtonKind.Action, Kit.MainButton("btnAction", caption: "lblNotificationAction")),
        ];
        var row = Kit.Row(buttons).Named("Buttons").Gap(SpaceBetweenButtons);
        // The list is 20 wider than the text, which wraps at 860. The picture stands above the
        // text and scrolls with it.
        var area = Kit.ScrollList(
            "Message",
            Width + 20,
            240,
            Kit.Sprite("white").Named("sprBackground").As(out var picture),
            Kit.Text("lblText", "", Theme.Heading with { Font = Font.Regular }).Wrapped(Width).As(out var text)
        );
        // The column is made as long as the visible part and centred, so that a short message
        // stands in the middle instead of at the top.
        area.Content.Require<StackLayout>()
            .Adjust(column =>
            {
                column.Alignment = Anchor.MiddleCenter;
                column.Size = new(Width, area.VisibleLength);
            });
        // Both the bell and the crate are built in, and the component receives each as an object
        // of its own. The corners reach 10 units beyond the window on every side.
        var window = Kit.Window(
            "Window",
            Kit.Text("lblHeader", "", Theme.Title).Sized(Width, 0).As(out var header),
            Kit.Icon("icon_bell", 84).Tinted(Theme.Gold).As(out var news),
            Kit.Icon("crate", 150).As(out var gift),
            area,
            row,
            Kit.Sprite("frame")
                .Named("Corners")
                .Tinted(Theme.Gold with { A = 0.6f })
                .Stretch(-10, -10)
                .As(out var corners)
        );
        // The component sits on the outer group, while sprBgr is the window inside it.
        return Kit.Group("Notification", window)
            .Add(
                new NotificationWindow
                {
                    lblHeader = header,
                    lblText = text,
                    sprBackground = picture,
                    scrollableArea = area,
                    windowButtons = buttons,
                    buttonRow = row,
                    sprBgr = window.SceneObject,
                    sprCorners = corners.SceneObject,
                    sprNews = news.SceneObject,
                    sprGift = gift.SceneObject,
                }
            );
    }

    /// <summary>
    /// Puts the component on the item's own object and returns it, so that one array serves both
    /// the row and the window's list of buttons.
    /// </summary>
    static NotificationWindowButton Button(NotificationButtonKind kind, UiItem item) =>
        item.SceneObject.Add(new NotificationWindowButton { button = kind, Item = item });
}
