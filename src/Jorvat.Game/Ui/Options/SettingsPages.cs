namespace Jorvat.Game.Ui;

/// <summary>A tab of the settings and the page that it shows.</summary>
public sealed record SettingsPages(SceneObject Page, Toggle Button)
{
    public void Select(bool selected) => Page.IsActive = Button.IsOn = selected;
}
