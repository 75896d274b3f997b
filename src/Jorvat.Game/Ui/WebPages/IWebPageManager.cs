using Jorvat.Game.Clans;

namespace Jorvat.Game.Ui;

/// <summary>Opens the backend's pages in the browser, signed in as the player.</summary>
public interface IWebPageManager
{
    void OpenParticularClanWebPage(Clan clan);

    void OpenPage(PageRoute route);

    /// <summary>The own clan, or the search for one.</summary>
    void OpenClansWebPage();

    void OpenPageWithParams(PageRoute route, params (string Name, object Value)[] pairs);

    /// <summary>A complete address, which gets no token.</summary>
    void OpenURL(string url);
}
