using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    /// <summary>The caption is a text key; without one, "btnBuy" shows "lblBuy".</summary>
    public static UiItem Button(string name, Action? onClick = null, string? caption = null, string? icon = null) =>
        Captioned(name, "button", onClick, caption, icon);

    /// <summary>The one thing a page wants the player to do.</summary>
    public static UiItem MainButton(string name, Action? onClick = null, string? caption = null, string? icon = null) =>
        Captioned(name, "button_main", onClick, caption, icon);

    public static UiItem BuyButton(string name, Action? onClick = null, string? caption = null, string? icon = null) =>
        Captioned(name, "button_buy", onClick, caption, icon);

    public static UiItem DangerButton(
        string name,
        Action? onClick = null,
        string? caption = null,
        string? icon = null
    ) => Captioned(name, "button_danger", onClick, caption, icon);

    /// <summary>A button that shows a row of anything, such as a price, and grows with it.</summary>
    public static UiItem ButtonOf(string name, string picture, Action? onClick, params SceneEntity[] content) =>
        Row(content)
            .Named(name)
            .Gap(12)
            .Pad(24, 0)
            .Sized(Theme.ButtonWidth, Theme.ControlHeight)
            .Backed(picture)
            .Pressable(onClick);

    public static UiItem IconButton(
        string name,
        string icon,
        Action? onClick = null,
        float size = Theme.ControlHeight
    ) =>
        Sprite("button", size, size).Named(name).Holding(Icon(icon, size * 0.52f).Tinted(Theme.Ink)).Pressable(onClick);

    /// <summary>A cross, docked in the upper right corner of a window.</summary>
    public static UiItem CloseButton(string name, Action? onClick) =>
        Box(name, 56, 56, Icon("icon_close", 32).Tinted(Theme.Soft)).Dock(Anchor.UpperRight, 16, 16).Pressable(onClick);

    /// <summary>Makes any piece a button of its own size, with the hover and pressed looks.</summary>
    public static UiItem Pressable(this SceneEntity piece, Action? onClick = null)
    {
        var target = piece.Object();
        var face = target.Get<Widget>();
        var item = target.Add(
            new UiItem
            {
                Size = target.Room().Size,
                Anchor = face?.Anchor ?? Anchor.MiddleCenter,
                Covers = face,
            }
        );
        item.Clicked += onClick;
        target.Add(new PressLook { Item = item });
        return item;
    }

    /// <summary>A check box with its caption, which is a text key.</summary>
    public static Toggle Checkbox(
        string name,
        string? caption = null,
        Action<Toggle>? onChanged = null,
        float width = 0
    )
    {
        const float Side = 44;
        var tick = Icon("tick", Side).SceneObject;
        var row = Row(Sprite("well", Side, Side).Holding(Sprite("frame", Side, Side).Tinted(Theme.Faint), tick))
            .Named(name);
        if (caption is not null)
            row.Holding(Label(caption).Aligned(Anchor.MiddleLeft).Sized(width > 0 ? width - Side - Theme.Gap : 0, 0));
        var toggle = Switchable(row, tick, null, onChanged);
        toggle.Item.Clicked += () => (GameData.IsHangarScene ? (Action)MenuController.CheckBoxSound : HudSounds.Tick)();
        return toggle;
    }

    /// <summary>A tab with a gold line under it while it is selected.</summary>
    public static Toggle Tab(
        string name,
        string? caption = null,
        float width = 220,
        float height = Theme.ControlHeight
    ) => Tab(name, Label(caption ?? CaptionOf(name), Theme.Strong).Tinted(Theme.Soft).Stretch(12, 6), width, height);

    public static Toggle Tab(string name, Label text, float width, float height = Theme.ControlHeight)
    {
        var lit = Box(
                "On",
                width,
                height,
                Sprite("fade_up").Tinted(Theme.Gold with { A = 0.2f }).Stretch(),
                Fill(Theme.Gold, width, 5).Dock(Anchor.LowerCenter)
            )
            .Stretch();
        var tab = Switchable(Box(name, width, height, lit, text), lit.SceneObject, null, null);
        tab.SceneObject.Add(new ToggleTint { Toggle = tab, Target = text });
        return tab;
    }

    /// <summary>A slot that gets a gold frame while it is selected.</summary>
    public static Toggle Choice(string name, params SceneEntity[] content)
    {
        var lit = Sprite("slot_selected").Stretch();
        return Switchable(Slot(name, [lit, .. content]), lit.SceneObject, null, null);
    }

    /// <summary>A row of tabs or choices, of which the first starts selected.</summary>
    public static ToggleGroup Tabs(string name, Action<ToggleGroup>? onChanged, params Toggle[] toggles)
    {
        toggles.FirstOrDefault()?.IsOn = true;
        var group = Row(toggles).Named(name).Gap(8).SceneObject.Add(new ToggleGroup { Toggles = toggles });
        group.Changed += onChanged;
        return group;
    }

    /// <summary>Makes any piece a toggle that shows one of its children while on and another while off.</summary>
    public static Toggle Switchable(SceneEntity piece, SceneObject? on, SceneObject? off, Action<Toggle>? onChanged)
    {
        var toggle = piece
            .Object()
            .Add(
                new Toggle
                {
                    Item = piece.Pressable(),
                    OnState = on,
                    OffState = off,
                }
            );
        toggle.Changed += onChanged;
        return toggle;
    }

    static UiItem Captioned(string name, string picture, Action? onClick, string? caption, string? icon)
    {
        var button = Sprite(picture, Theme.ButtonWidth, Theme.ControlHeight).Named(name);
        var text = Label(caption ?? CaptionOf(name), Theme.Strong).Tinted(Color.White).Shadowed();
        button.Holding(text.Stretch(Theme.Gap, 4));
        if (icon is not null)
        {
            button.Holding(Icon(icon, 32).Dock(Anchor.MiddleLeft, 18));
            text.Stretch(34, 4).SceneObject.Get<Dock>()!.Shift = new(20, 0);
        }
        return button.Pressable(onClick);
    }

    static string CaptionOf(string buttonName) =>
        buttonName.StartsWith("btn", StringComparison.Ordinal) ? "lbl" + buttonName[3..] : buttonName;
}
