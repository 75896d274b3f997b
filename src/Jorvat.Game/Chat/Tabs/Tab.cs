/*
 * Builds a room's tab from a template and writes its caption into each label, on creation and
 * again whenever the language changes.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The tab of a room.</summary>
public class Tab : Component
{
    public required Toggle toggleButton;
    public required Label[] labels;

    public ChatRoom room { get; protected set; }

    protected virtual string Caption => Localizer.GetText($"lblStats{room}");

    public static T Create<T>(ChatRoom room, Template<T> tabsTemplate)
        where T : Tab
    {
        var tab = tabsTemplate.Draft();
        // OnCreated derives the caption from the room, so the room has to be known by then.
        tab.room = room;
        tab.SceneObject.Name = $"tab{room}";
        return tab;
    }

    public virtual void UpdateLabels() => Array.ForEach(labels, label => label.Text = Caption);

    protected override void OnCreated()
    {
        UpdateLabels();
        this.Listen(EventId.OnLanguageChange, UpdateLabels);
    }
}
