/*
 * Builds the drawer at the right of the main menu and the buttons that stand in it. BuildDrawer
 * nests a scrolled group in a clipped box, puts the pull button in it and sets SidePanel and
 * Drawer, which pages use later. AddSideButton gives each new button to SidePanel with a fixed
 * height and a priority. SideButton only draws the button, and the social buttons of the lower
 * right corner use it as well.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public sealed partial class HangarFrame
{
    public const float SideButtonWidth = 300;

    /// <summary>Low enough for the full drawer, eleven buttons under the sale's, to end above the bottom panel.</summary>
    public const float SideButtonHeight = 56;

    /// <summary>Pages set its sale and kit buttons, and the badges that it watches.</summary>
    public RightPanelController Drawer { get; private set; } = null!;
    /// <summary>
    /// Null until BuildDrawer runs inside the constructor, so AddSideButton needs a finished main
    /// menu.
    /// </summary>
    public ScrollableVerticalPanel SidePanel { get; private set; } = null!;

    /// <summary>Adds a button to the drawer; lower priorities stand higher. Without a handler it reports its clicks by name.</summary>
    /// <param name="note">A second line, which may be hidden at times.</param>
    public UiItem AddSideButton(
        string name,
        string icon,
        string caption,
        Action? onClick = null,
        int priority = 0,
        Label? note = null
    )
    {
        // Sprites named with the prefix "icon_" turn gold, while others, such as coloured
        // pictures, get plain white.
        var button = SideButton(
                name,
                Kit.Icon(icon).Tinted(icon.StartsWith("icon_", StringComparison.Ordinal) ? Theme.Gold : Color.White),
                caption,
                note: note
            )
            .Pressable(onClick);
        SidePanel.AddButton(button.SceneObject.Add(new PanelButton { height = SideButtonHeight, priority = priority }));
        return onClick is null ? button.Reported() : button;
    }

    static StackLayout SideButton(
        string name,
        Sprite icon,
        string caption,
        float width = SideButtonWidth,
        Label? note = null
    )
    {
        // The 96 units taken off leave room for the icon and the paddings: a 300 wide button has
        // 204 for its text.
        Label Line(Label text) => text.Aligned(Anchor.MiddleLeft).Sized(width - 96, 0);
        var title = Line(Kit.Label(caption, Theme.Strong));
        return Kit.Row(icon, note is null ? title : Kit.Column(title, Line(note)).Gap(-4))
            .Named(name)
            .Sized(width, SideButtonHeight)
            .Backed("panel");
    }

    SceneObject BuildDrawer()
    {
        const float Width = SideButtonWidth + 2 * Theme.Margin;
        const float Spacing = 6;
        var arrow = Kit.Icon("icon_down").Tinted(Theme.Soft);
        var dot = Kit.Icon("circle", 22).Named("Indicator").Tinted(Theme.Red).Dock(Anchor.UpperRight, -6, -6);
        var pull = SideButton("btnPullPanel", arrow, "lblPullPanel").Holding(dot).Pressable();

        var content = Kit.Group("Content");
        var view = Kit.Group("ScrollArea", content);
        var area = view.Add(
            new ScrollArea
            {
                Item = view.Add(
                    new UiItem
                    {
                        Size = new(SideButtonWidth, 0),
                        Anchor = Anchor.UpperCenter,
                        IsBackdrop = true,
                    }
                ),
                Content = content,
            }
        );
        // The start position is one gap plus half a button, 6 + 56 / 2 = 34.
        SidePanel = content.Add(
            new ScrollableVerticalPanel
            {
                scrollableArea = area,
                startYPos = Spacing + SideButtonHeight / 2,
                spaceBetweenButtons = Spacing,
            }
        );
        // The highest possible priority keeps the pull button below the others. Its height and one
        // gap together make up PullSlot, so both must change with Spacing.
        SidePanel.AddButton(
            pull.SceneObject.Add(
                new PanelButton { height = RightPanelController.PullSlot - Spacing, priority = int.MaxValue }
            )
        );

        var drawer = Kit.Clipped("Drawer", Width, UiCamera.NativeSize.Y, view).SceneObject;
        drawer.Add(new UiLayout { Size = new(Width, UiCamera.NativeSize.Y) });
        // The panel is a point half the drawer's width from the right edge. The drawer hangs
        // centred from it and so ends at the screen's edge. Taking Spacing off the height makes up
        // for the gap above the first button.
        var panel = Kit.Box("RightPanel", 0, 0, drawer.Aligned(Anchor.UpperCenter))
            .Dock(Anchor.UpperRight, Width / 2, BelowHeader - Spacing)
            .SceneObject;
        // The hidden WhileOut group holds the same kind of hider as the squad window, aimed at the
        // leaderboard.
        Drawer = new()
        {
            btnPull = pull,
            scrollableArea = area,
            arrowSprite = arrow.SceneObject,
            drawer = drawer,
            indicator = dot.SceneObject,
            whileOut = panel.AddChild(Kit.Group("WhileOut").With(ScoresHider()).Hidden()),
        };
        return panel.With(new RightPanel { rightPanel = SidePanel }, Drawer);
    }
}
