/*
 * Builds the strip in which the chat's tabs scroll sideways, and the tabs themselves. Strip
 * returns an empty TabControl and hands out its arrows, to which ChatWindow ties the handlers.
 * Plain, Country and Clan serve as templates for tabs, while Friends is called once for a tab that
 * the controller keeps. Face gives them all their common look, a toggle with an icon on the left
 * and a caption, and the methods add what sets their kind apart.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Chat;

/// <summary>The strip of the chat's tabs, and the four kinds of tab.</summary>
static class ChatTabs
{
    const float ArrowWidth = 44;
    const float IconRoom = 64;

    /// <summary>A tab and the corner of its badge.</summary>
    const float StripHeight = Theme.ControlHeight + 8;

    public static TabControl Strip(float width, out UiItem left, out UiItem right)
    {
        var row = Kit.Row().Gap(8).Aligned(Anchor.MiddleLeft).Adjust(tabs => tabs.Alignment = Anchor.MiddleCenter);
        // The view is narrower by both arrows even while they are hidden, so showing them moves
        // nothing. The row hangs from an empty box at the left edge and grows from there. The
        // shift of -4 is half of the 8 that the strip has over a tab, so the tabs stand at the
        // bottom and the badges get the 8 above.
        var view = Kit.Clipped(
            "View",
            width - 2 * ArrowWidth,
            StripHeight,
            Kit.Box("Start", 0, 0, row).Dock(Anchor.MiddleLeft, 0, -4)
        );
        var area = view.SceneObject.Add(
            new ScrollArea
            {
                Item = view.SceneObject.Add(new UiItem { Size = view.Size, IsBackdrop = true }),
                Content = row.SceneObject,
                Axis = Axis.Horizontal,
            }
        );
        (left, right) = (
            Arrow("btnTabsLeft", "icon_left", Anchor.LowerLeft),
            Arrow("btnTabsRight", "icon_right", Anchor.LowerRight)
        );
        // Hidden together in one box, so that the tab control can show both through a single
        // object.
        var arrows = Kit.Box("Arrows", width, StripHeight, left, right).Hidden();
        return Kit.Box("Tabs", width, StripHeight, view, arrows)
            .SceneObject.Add(
                new TabControl
                {
                    tabsContainer = row,
                    scrollableArea = area,
                    arrows = arrows.SceneObject,
                    toggleButtonGroup = row.SceneObject.Add<ToggleGroup>(),
                }
            );
    }

    public static Tab Plain()
    {
        var toggle = Face("tab", 200, Kit.Icon("icon_marker", 30).Tinted(Theme.Gold), out var caption);
        return toggle.SceneObject.Add(new Tab { toggleButton = toggle, labels = [caption] });
    }

    public static CountryTab Country()
    {
        // The unknown flag holds the place until the tab, which gets the picture in flags, has a
        // country to show.
        var flag = Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 42, 28);
        var toggle = Face("tab", 260, flag, out var caption);
        return toggle.SceneObject.Add(
            new CountryTab
            {
                toggleButton = toggle,
                labels = [caption],
                flags = [flag],
            }
        );
    }

    public static ClanTab Clan()
    {
        // Icon and backing are separate sprites because ClanSprite takes them as two parts of one
        // emblem.
        var icon = Kit.Icon("unknown", 30);
        var back = Kit.Sprite("btnFromTopPanel", 42, 42).Holding(icon);
        var toggle = Face("tab", 400, back, out var caption);
        return toggle.SceneObject.Add(
            new ClanTab
            {
                toggleButton = toggle,
                labels = [caption],
                indicator = Badge(toggle),
                clanSprite = back.SceneObject.Add(new ClanSprite { _mainSpriteIcon = icon, _mainSpriteBg = back }),
            }
        );
    }

    /// <summary>
    /// The badge is handed out and not given to the tab, unlike in Clan, because the ChatController
    /// holds it itself.
    /// </summary>
    public static FriendsTab Friends(out NumericIndicator badge)
    {
        var toggle = Face("tabFriends", 300, Kit.Icon("icon_users", 32).Tinted(Theme.Gold), out var caption);
        badge = Badge(toggle);
        return toggle.SceneObject.Add(new FriendsTab { toggleButton = toggle, labels = [caption] });
    }

    /// <summary>The caption may be a clan's or a friend's name.</summary>
    static Toggle Face(string name, float width, Sprite icon, out Label caption)
    {
        // The caption gets what the icon's room and two gaps leave, which bounds names of unknown
        // length.
        caption = Kit.PlayerText("Caption", width - IconRoom - 2 * Theme.Gap, Theme.Strong).Tinted(Theme.Soft);
        // The caption counts from the left edge, but the icon from the tab's centre. For a width
        // of 200 its place is 38 - 100 = -62, which is 38 from the left edge, whatever the width.
        return Kit.Tab(name, caption.Dock(Anchor.MiddleLeft, IconRoom + 8), width)
            .Backed("well")
            .Holding(icon.At(IconRoom / 2 + 6 - width / 2, 0));
    }

    static NumericIndicator Badge(Toggle tab)
    {
        var badge = Kit.Counter("Indicator").Dock(Anchor.UpperRight, 4, -4);
        tab.Holding(badge);
        return badge;
    }

    /// <summary>
    /// As high as a tab and docked at the bottom, so the arrows line up with the tabs and not with
    /// the taller strip.
    /// </summary>
    static UiItem Arrow(string name, string icon, Anchor place) =>
        Kit.Box(name, ArrowWidth, Theme.ControlHeight, Kit.Icon(icon, 28).Tinted(Theme.Soft)).Dock(place).Pressable();
}
