namespace Jorvat.Scenes.Ui;

/// <summary>The styled widgets from which all pages are made. Each call gives a draft; later children lie over earlier ones.</summary>
public static partial class Kit
{
    /// <summary>Larger than any window, for what must cover all of it.</summary>
    const float Everywhere = 20000;

    /// <summary>The interface camera of a scene, with everything that it shows.</summary>
    public static UiCamera Root(string name, params SceneEntity[] children) => Make(name, new UiCamera(), children);

    /// <summary>As large as the screen: children are centred in it, or docked to its edges.</summary>
    public static ScreenAnchor Page(string name, params SceneEntity[] children) =>
        Make(name, new ScreenAnchor(), children);

    /// <summary>A point that stays at one of the nine places of the screen.</summary>
    public static ScreenAnchor Anchored(Anchor place, params SceneEntity[] children) =>
        Make($"Anchor ({place})", new ScreenAnchor { Anchor = place }, children);

    /// <summary>A plain object, as large as its children, which stay where they are put.</summary>
    public static SceneObject Group(string name, params SceneEntity[] children) =>
        new SceneObject(name).Holding(children);

    /// <summary>An unseen rectangle to dock children in.</summary>
    public static UiLayout Box(string name, float width, float height, params SceneEntity[] children) =>
        Make(name, new UiLayout { Size = new(width, height) }, children);

    /// <summary>A rectangle that cuts its children off at its edges.</summary>
    public static ClipMask Clipped(string name, float width, float height, params SceneEntity[] children) =>
        Make(name, new ClipMask { Size = new(width, height) }, children);

    public static StackLayout Row(params SceneEntity[] children) =>
        Make("Row", new StackLayout { Spacing = Theme.Gap }, children);

    public static StackLayout Column(params SceneEntity[] children) =>
        Make("Column", new StackLayout { Axis = Axis.Vertical, Spacing = Theme.Gap }, children);

    public static StackLayout Grid(int columns, params SceneEntity[] children) =>
        Make(
            "Grid",
            new StackLayout
            {
                PerLine = columns,
                Spacing = Theme.Gap,
                Alignment = Anchor.UpperLeft,
            },
            children
        );

    /// <summary>A row of that width whose first child is at its left end and whose last is at its right.</summary>
    public static StackLayout Spread(float width, params SceneEntity[] children) =>
        Make("Row", new StackLayout { Size = new(width, 0), Spreads = true }, children);

    public static UiLayout Space(float width, float height = 0) => Box("Space", width, height);

    /// <summary>A column on dark glass that grows with its content.</summary>
    public static StackLayout Panel(string name, params SceneEntity[] children) =>
        Column(children).Named(name).Pad(Theme.Margin).Backed("panel");

    /// <summary>A smaller, lighter panel: a cell of a list or a tile.</summary>
    public static StackLayout Slot(string name, params SceneEntity[] children) =>
        Column(children).Named(name).Gap(8).Pad(Theme.Gap).Backed("slot");

    /// <summary>A solid panel with a title, which keeps presses from what lies behind it.</summary>
    public static StackLayout Window(string name, SceneEntity title, params SceneEntity[] children)
    {
        var rule = Sprite("fade_sides", 420, 3).Tinted(Theme.Gold);
        return Column([Column(title, rule).Named("Header").Gap(12), .. children])
            .Named(name)
            .Gap(24)
            .Pad(48, 32)
            .Backed("window")
            .Blocking();
    }

    /// <summary>A window in the middle of a dimmed screen. The title is a text key; the window's object is named "Window".</summary>
    public static ScreenAnchor Dialog(string name, string title, params SceneEntity[] children) =>
        Dialog(name, Title(title), children);

    public static ScreenAnchor Dialog(string name, SceneEntity title, params SceneEntity[] children) =>
        Page(name, Dimmer(), Window("Window", title, children).Sized(640, 0)).OnLayer(DrawLayer.Window);

    /// <summary>Darkens the whole window and catches every press.</summary>
    public static Dimmer Dimmer(string name = "Dimmer") =>
        Make(name, new Dimmer { Size = new(Everywhere), Color = Theme.Dimming }).Blocking();

    /// <summary>Shows nothing and catches every press, in a window of any shape.</summary>
    public static UiLayout Blocker() => Box("Blocker", Everywhere, Everywhere).Blocking();

    /// <summary>A dark strip across the top of a page, through the margins of a wide window too.</summary>
    public static UiLayout TopBar(string name, params SceneEntity[] children) =>
        Box(
                name,
                UiCamera.NativeSize.X,
                Theme.TopBarHeight,
                [
                    Fill(Theme.Shade, Everywhere, Theme.TopBarHeight).Blocking(),
                    Fill(Theme.Blue with { A = 0.6f }, Everywhere, 3).At(0, -Theme.TopBarHeight / 2),
                    .. children,
                ]
            )
            .Dock(Anchor.UpperCenter);

    static T Make<T>(string name, T component, params SceneEntity[] children)
        where T : Component => new SceneObject(name).Add(component).Holding(children);
}
