/*
 * Keeps a label on the chosen language's own name, refreshing it whenever the component is enabled
 * or the language changes.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The chosen language's name as its speakers write it, beside the English one.</summary>
public sealed class OwnLanguageName : Component
{
    public required Label Label { get; init; }

    public static Label Build()
    {
        var label = Kit.Text("OwnLanguageName", "", Theme.Strong).Tinted(Theme.Soft);
        label.SceneObject.Add(new OwnLanguageName { Label = label });
        return label;
    }

    protected override void OnCreated() => this.Listen(EventId.OnLanguageChange, Show);

    protected override void OnEnabled() => Show();

    void Show()
    {
        var name = Localizer.GetText("lblLanguageItself");
        // Left blank when both names are the same word, which would otherwise stand there twice.
        Label.Text = name == $"{Localizer.Language}" ? "" : name;
    }
}
