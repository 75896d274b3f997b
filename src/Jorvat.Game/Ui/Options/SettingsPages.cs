namespace Jorvat.Game.Ui;

/// <summary>A tab of the settings and the page that it shows.</summary>
public sealed record SettingsPages(SceneObject Page, Toggle Button)
{
    public void Select(bool selected)
    {
        if (selected)
            Page.Get<ShowHideGUIPage>()?.MoveToDefaultPosition();
        Page.IsActive = Button.IsOn = selected;
    }
}
