namespace Jorvat.Game.Ui;

/// <summary>Hands the player the address of a page for which no browser started.</summary>
public sealed class MissingBrowserNotice : Component
{
    protected override void OnCreated() => App.PageNotOpened += Tell;

    protected override void OnDestroyed() => App.PageNotOpened -= Tell;

    static void Tell(Uri page)
    {
        App.Host.Window.Clipboard = page.AbsoluteUri;

        // The query may hold a ticket, which should be on no screenshot.
        MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("NoBrowser", page.GetLeftPart(UriPartial.Path)));
    }
}
