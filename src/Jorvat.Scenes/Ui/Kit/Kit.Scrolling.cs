namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    const float ScrollbarWidth = 20;

    public static Slider Slider(string name, float width, Action<Slider>? onChanged = null)
    {
        var filler = Sprite("pill", width, 10).Named("Filler").Tinted(Theme.Gold);
        var knob = Sprite("knob");
        var track = Box(name, width, 44, Sprite("pill", width, 10).Tinted(Theme.Rule), filler, knob).SceneObject;
        var slider = track.Add(
            new Slider
            {
                Item = Grip(track),
                Thumb = knob,
                Filler = filler,
            }
        );
        slider.SetSilently(0);
        slider.Changed += onChanged;
        return slider;
    }

    /// <summary>A list from top to bottom. Its <c>Content</c> is a column: give it children at any time. Rows are 20 narrower than it.</summary>
    public static ScrollArea ScrollList(string name, float width, float height, params SceneEntity[] rows) =>
        Scroller(name, width, height, Axis.Vertical, Column(rows).Gap(8).Aligned(Anchor.UpperLeft));

    /// <summary>Scrolls any content that hangs right and down from its position, such as a plain group whose children code places.</summary>
    public static ScrollArea Scroller(string name, float width, float height, Axis axis, SceneEntity content)
    {
        var vertical = axis == Axis.Vertical;
        var groove = Sprite("pill").Tinted(Theme.Dimming).Stretch(vertical ? 4 : 0, vertical ? 0 : 4);
        var thumb = Sprite("pill", 8, 8).Named("Thumb").Tinted(Theme.Soft with { A = 0.7f });
        var track = Box(
                "Scrollbar",
                vertical ? ScrollbarWidth : width,
                vertical ? height : ScrollbarWidth,
                groove,
                thumb
            )
            .Dock(Anchor.LowerRight)
            .SceneObject;
        track.Get<Dock>()!.Adjust(dock => (dock.FillsWidth, dock.FillsHeight) = (!vertical, vertical));
        var view = Clipped(
            name,
            width,
            height,
            Box("Start", 0, 0, content.Named("Content")).Dock(Anchor.UpperLeft),
            track
        ).SceneObject;
        return view.Add(
            new ScrollArea
            {
                Item = view.Add(new UiItem { Size = new(width, height), IsBackdrop = true }),
                Content = content.Object(),
                Axis = axis,
                Scrollbar = track.Add(
                    new Slider
                    {
                        Item = Grip(track),
                        Thumb = thumb,
                        Axis = axis,
                    }
                ),
            }
        );
    }

    /// <summary>A strip across the whole page, whose content runs on through the margins of a wide window.</summary>
    public static ScrollArea PageStrip(string name, float height, SceneEntity content) =>
        Scroller(name, UiCamera.NativeSize.X, height, Axis.Horizontal, content)
            .Adjust(strip => strip.SceneObject.Require<ClipMask>().Enabled = false);

    static UiItem Grip(SceneObject track) =>
        track.Add(new PressLook { Item = track.Add(new UiItem { Size = track.Room().Size, KeepsDrags = true }) }).Item;
}
