using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    const float MenuWidth = 400;
    const float MenuRowHeight = 58;
    const float MenuRim = 10;

    /// <summary>A row of a context menu; the caption is a text key. Its <c>uiItem</c> takes further handlers.</summary>
    public static ContextMenuItem MenuItem(string name, string caption, string icon, Action? onClick = null)
    {
        const float Width = MenuWidth - 2 * MenuRim;
        var text = Label(caption).Tinted(Theme.Ink).Sized(Width - 76, 0).Aligned(Anchor.MiddleLeft);
        var button = Box("Button", Width, MenuRowHeight).Pressable(onClick);
        return Group(name, button, Icon(icon, 28).Tinted(Theme.Gold).At(30 - Width / 2, 0), text.At(62 - Width / 2, 0))
            .Add(new ContextMenuItem { textMesh = text, uiItem = button });
    }

    /// <summary>
    /// A closed context menu that hangs right and down from its position. The function makes its component from the
    /// wrapper, the background and the hover mark.
    /// </summary>
    public static T Menu<T>(string name, Func<SceneObject, Sprite, Sprite, T> create, params ContextMenuItem[] items)
        where T : ContextMenu
    {
        var back = Sprite("window", MenuWidth, items.Length * MenuRowHeight + 2 * MenuRim).Aligned(Anchor.UpperLeft);
        back.SceneObject.Add(
            new UiItem
            {
                Anchor = back.Anchor,
                Covers = back,
                IsBackdrop = true,
            }
        );
        var hover = Sprite("white", MenuWidth - 2 * MenuRim, MenuRowHeight).Named("Hover").Hidden();
        var rows = items.Select((item, index) => item.At(MenuWidth / 2, -MenuRim - (index + 0.5f) * MenuRowHeight));
        var wrapper = Group("Wrapper", [back, hover, .. rows]).Hidden();

        var menu = create(wrapper, back, hover);
        menu.itemHeight = MenuRowHeight;
        menu.textColor = Theme.Ink;
        menu.hoverTextColor = Color.White;
        menu.hoverColor = Theme.Gold with { A = 0.14f };
        return Group(name, wrapper).OnLayer(DrawLayer.Popup).Add(menu);
    }
}
