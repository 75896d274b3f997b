/*
 * Picks the page that matches the two switches and remembers how each page was left. Either switch
 * leads to PanelChanged, which stores the old page's scroll position, builds the new key from
 * period and area, and shows that page if it exists. Pages and their options are kept under the
 * same keys, while the friends' page is a separate field with its area as its key.
 */
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Scores;

// Which page is shown.
public sealed partial class ScoresController
{
    /// <summary>Without the friends' page, which has no period.</summary>
    readonly Dictionary<string, ScoresPage> m_pages = [];
    /// <summary>
    /// PanelChanged and LeavePage index this directly, so a key that PageOf can resolve needs an
    /// entry here too, or they throw.
    /// </summary>
    readonly Dictionary<string, PageOptions> m_options = new() { [ScoresAreas.Friends] = new() };
    string? m_currentKey;

    /// <summary>On the page that the two switches select.</summary>
    public int? MyPlace =>
        HighlightedItemByAreaByTime
            .GetValueOrDefault(leftSwitcher.CurrentPanel.key)
            ?.GetValueOrDefault(topSwitcher.CurrentPanel.key)
            ?.Place;

    public static string PageKey(string? period, string area) => $"{period}_{area}";

    /// <summary>The clan's page, or else the first on which the player is not among the leaders.</summary>
    public void GetPreferredScoresPage(out string? keyTime, out string? keyPlace)
    {
        keyTime = null;
        keyPlace =
            ProfileInfo.Clan is not null ? ScoresAreas.Clans
            : friendsScores.HighlightedItem?.Place > minPlaceForNextPanelSwitch ? ScoresAreas.Friends
            : null;
        // The period stays null for the clans' and friends' pages, and switchTo then leaves the
        // left switch where it is.
        if (keyPlace is not null)
            return;

        foreach (var period in leftSwitcher.panels)
        {
            if (!HighlightedItemByAreaByTime.TryGetValue(period.key, out var ownRows))
                continue;
            keyTime = period.key;
            foreach (var area in topSwitcher.panels.Where(area => ownRows.ContainsKey(area.key)))
            {
                keyPlace = area.key;
                // With a limit of 5, place 6 or a missing own row stops the search here. A player
                // within the limit everywhere gets the last page that was looked at.
                if (ownRows[area.key] is not { } own || own.Place > minPlaceForNextPanelSwitch)
                    return;
            }
        }
    }

    public void UpdatePlayer(Player player)
    {
        foreach (var page in m_pages.Values.Append(friendsScores))
            page.UpdatePlayer(player);
    }

    ScoresPage? PageOf(string? key) =>
        key == ScoresAreas.Friends ? friendsScores : m_pages.GetValueOrDefault(key ?? "");

    void PanelChanged(int index = 0, string? key = null)
    {
        // Has to come before m_currentKey changes, since the scroll position is stored under the
        // old key.
        LeavePage();
        var area = topSwitcher.CurrentPanel.key;
        m_currentKey = area == ScoresAreas.Friends ? area : PageKey(leftSwitcher.CurrentPanel.key, area);
        friendsScores.SceneObject.IsActive = m_currentKey == ScoresAreas.Friends;
        var page = PageOf(m_currentKey);
        // The note shows for a page that does not exist yet or has no rows, but not for the
        // friends' page.
        emptyNote?.IsActive = page is not (FriendsScoresPage or { PageItems.Count: > 0 });
        if (page is not null)
            Show(page, m_options[m_currentKey]);
    }

    void LeavePage()
    {
        if (PageOf(m_currentKey) is not { } page)
            return;
        m_options[m_currentKey!].position = scrollableArea.Value;
        page.SceneObject.IsActive = false;
        if (page is FriendsScoresPage)
            FriendsManager.UpdateFriends();
    }

    void Show(ScoresPage page, PageOptions options)
    {
        if (options.isFirstOpen)
        {
            options.isFirstOpen = false;
            (page as FriendsScoresPage)?.Reposition();
            page.scrollToHighlightedItem = true;
        }
        page.Show();
        scrollableArea.Value = options.position;
    }

    sealed class PageOptions
    {
        /// <summary>The scroll area's value when the page was left.</summary>
        public float position;
        public bool isFirstOpen = true;
    }
}
