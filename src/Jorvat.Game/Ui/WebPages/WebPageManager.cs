/*
 * Turns routes into paths and hands them to Manager, which opens them. Each opening sets
 * isSiteOpened, and the next time the game gains focus the mark is cleared and, in the hangar,
 * ProfileInfo.SaveToServer is called. OnCreated makes the component the one that Instance returns.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Clans;
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Opens the backend's pages in the browser, and brings the profile up to date when the player is back.</summary>
public sealed class WebPageManager : Component, IWebPageManager
{
    static WebPageManager? living;

    bool isSiteOpened;

    public static IWebPageManager? Instance => living.IfAlive();

    /// <summary>
    /// Escaping keeps the name in one path segment: "A/B" becomes "A%2FB".
    /// </summary>
    public void OpenParticularClanWebPage(Clan clan) =>
        Open($"{PathOf(PageRoute.ClanSearch)}/{Uri.EscapeDataString(clan.Name)}");

    public void OpenPage(PageRoute route) => Open(PathOf(route));

    public void OpenClansWebPage() => OpenPage(ProfileInfo.Clan is null ? PageRoute.ClanSearch : PageRoute.ClanInfo);

    public void OpenPageWithParams(PageRoute route, params (string Name, object Value)[] pairs) =>
        Open(PathOf(route), pairs);

    public void OpenURL(string url)
    {
        isSiteOpened = true;
        Manager.OpenDirectURL(url);
    }

    protected override void OnCreated() => living = this;

    protected override void OnFocusChanged(bool focused)
    {
        // Without the mark, each plain switch between windows would cause a save.
        if (!focused || !isSiteOpened)
            return;
        // Cleared in other scenes too, so a return outside the hangar is not made up for later.
        isSiteOpened = false;
        if (GameData.IsHangarScene)
            ProfileInfo.SaveToServer();
    }

    /// <summary>
    /// Statistics has no arm of its own and gets the bare profile route.
    /// </summary>
    static string PathOf(PageRoute route) =>
        route switch
        {
            PageRoute.ClanInfo => $"{Manager.ROUTE_PROFILE}myClan",
            PageRoute.ClanSearch => $"{Manager.ROUTE_PROFILE}searchClans",
            PageRoute.Shop => $"{Manager.ROUTE_PROFILE}shop",
            PageRoute.ClanContribution => $"{Manager.ROUTE_PROFILE}contribution",
            PageRoute.Support => Manager.ROUTE_SUPPORT,
            PageRoute.Payment => $"{Manager.ROUTE_PROFILE}paymentMethods",
            _ => Manager.ROUTE_PROFILE,
        };

    void Open(string path, params (string Name, object Value)[] pairs)
    {
        isSiteOpened = true;
        Manager.OpenURL(path, pairs);
    }
}
