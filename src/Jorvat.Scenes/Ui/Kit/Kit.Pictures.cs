namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    /// <summary>A picture at its natural size; its object is named after it.</summary>
    public static Sprite Sprite(string picture) => Make(picture, new Sprite { SpriteName = picture });

    /// <summary>A picture stretched to a size. Panels and buttons keep their corners.</summary>
    public static Sprite Sprite(string picture, float width, float height) => Sprite(picture).Sized(width, height);

    /// <summary>A picture fitted into a box, whichever picture the code gives it later.</summary>
    public static Sprite Picture(string picture, float width, float height, string? atlas = null) =>
        Make(
            picture,
            new Sprite
            {
                Atlas = atlas is null ? null : SpriteAtlas.Named(atlas),
                SpriteName = picture,
                Size = new(width, height),
                KeepAspect = true,
            }
        );

    public static Sprite Icon(string picture, float size = Theme.IconSize) => Picture(picture, size, size);

    /// <summary>An icon that leaves a faint trace of itself where code blinks it away.</summary>
    public static Sprite BlinkingIcon(string picture, float size = Theme.IconSize) =>
        Icon(picture, size).Holding(Icon(picture, size).Named("Trace").Tinted(Color.White.WithAlpha(0.3f)));

    public static Sprite Fill(Color color, float width, float height) => Sprite("white", width, height).Tinted(color);

    public static Sprite Divider(float width) => Fill(Theme.Rule, width, 2).Named("Divider");

    /// <summary>The filler is anchored at its left end, so code may also set its width directly.</summary>
    public static Gauge Bar(string name, float width, Color color, float height = 18, int segments = 1)
    {
        const float Rim = 2;
        var back = Sprite("bar_back", width, height).Named(name);
        var filler = Sprite("bar_fill", width - 2 * Rim, height - 2 * Rim)
            .Named("Filler")
            .Tinted(color)
            .Aligned(Anchor.MiddleLeft)
            .At(Rim - width / 2, 0);
        back.Holding(filler);
        for (var i = 1; i < segments; i++)
            back.Holding(
                Fill(Theme.Night with { A = 0.55f }, 1.5f, filler.Height)
                    .At(filler.Width * ((float)i / segments - 0.5f), 0)
            );
        return back.SceneObject.Add(new Gauge { Back = back, Filler = filler });
    }

    /// <summary>Pass "ring_thin" for a fine ring and "circle" for a pie.</summary>
    public static Gauge Ring(string name, float size, Color color, string picture = "ring")
    {
        var filler = Sprite(picture, size, size).Named("Filler").Tinted(color);
        var back = Sprite(picture, size, size).Named(name).Tinted(Theme.Dimming).Holding(filler);
        return back.SceneObject.Add(
            new Gauge
            {
                Back = back,
                Filler = filler,
                IsRing = true,
            }
        );
    }

    /// <summary>A coin or other picture followed by an amount.</summary>
    public static StackLayout Amount(string picture, out Sprite icon, out Label amount, TextStyle? style = null)
    {
        style ??= Theme.Strong;
        return Row(icon = Icon(picture, style.Size * 1.3f), amount = Text("Amount", "0", style)).Named("Price").Gap(8);
    }

    /// <summary>A count on a red plate, docked over the upper right corner of its parent.</summary>
    public static StackLayout Badge(string name, out Label count) =>
        Row(count = Text("Count", "1", Theme.Tiny).Tinted(Theme.Ink))
            .Named(name)
            .Sized(30, 30)
            .Pad(8, 0)
            .Backed("plate", Theme.Red)
            .Dock(Anchor.UpperRight, -8, -8);
}
