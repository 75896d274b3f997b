using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    /// <summary>A translated text; its object is named after the key.</summary>
    public static Label Label(string key, TextStyle? style = null) =>
        Label(new LabelLocalizationAgent { key = key }, style);

    /// <summary>Every translated label passes through here, also those that take more than a translation.</summary>
    public static Label Label(LabelLocalizationAgent agent, TextStyle? style = null)
    {
        var label = Text(agent.Key, agent.Key, style);
        return label.Adjust(_ => label.SceneObject.Add(agent));
    }

    public static Label Title(string key) => Label(key, Theme.Title);

    /// <summary>A translated text in as many lines as it needs. With a height it shrinks to fit.</summary>
    public static Label Paragraph(string key, float width, float height = 0, TextStyle? style = null) =>
        Label(key, style).Wrapped(width, height);

    /// <summary>A text that code fills in.</summary>
    public static Label Text(string name, string text = "", TextStyle? style = null)
    {
        style ??= Theme.Body;
        return Make(
            name,
            new Label
            {
                Text = text,
                Font = style.Font,
                FontSize = style.Size,
                Color = style.Color,
            }
        );
    }

    /// <summary>For what players wrote: shown literally, and shortened to the width.</summary>
    public static Label PlayerText(string name, float width, TextStyle? style = null) =>
        Text(name, "", style)
            .Sized(width, 0)
            .Aligned(Anchor.MiddleLeft)
            .Adjust(label =>
            {
                label.InlineStyling = false;
                label.MinShrink = 0.85f;
            });

    /// <summary>A box to type in; the placeholder is a text key. One that is higher than a control has several lines.</summary>
    public static TextField Field(
        string name,
        float width,
        string? placeholder = null,
        int maxLength = 256,
        float height = Theme.ControlHeight
    )
    {
        var lines = height > Theme.ControlHeight;
        var place = lines ? Anchor.UpperLeft : Anchor.MiddleLeft;
        var caret = Fill(Theme.Gold, 2.5f, Theme.Body.Size * 1.15f).Named("Caret");
        var label = Text("Text").Aligned(place).Holding(caret);
        var view = Clipped("View", width - 2 * Theme.Gap, height - 20, label);
        var hint = placeholder is null
            ? null
            : Label(placeholder).Tinted(Theme.Faint).Aligned(place).Sized(view.Width, 0).Dock(place);
        var focus = Sprite("frame").Tinted(Theme.Gold).Stretch();
        if (lines)
            label.Wrapped(view.Width - 4);
        if (hint is not null)
            view.Holding(hint);
        var box = Sprite("well", width, height).Named(name).Holding(focus, view).SceneObject;
        var item = box.Add(new UiItem { Size = new(width, height), KeepsDrags = true });
        return box.Add(
            new TextField
            {
                Item = item,
                Label = label,
                View = view,
                Caret = caret,
                Placeholder = hint,
                FocusState = focus.SceneObject,
                MaxLength = maxLength,
            }
        );
    }
}
