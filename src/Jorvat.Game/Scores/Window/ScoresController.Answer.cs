namespace Jorvat.Game.Scores;

// Turns the backend's answer into pages, one row in each frame.
public sealed partial class ScoresController
{
    const string UnknownPlace = "UNKNOWN";

    /// <summary>The last answer's "stats": periods, which hold areas.</summary>
    public static Dictionary<string, object?>? ScoresData { get; private set; }

    /// <summary>The own row of every page by period and area; null where a page has none.</summary>
    public Dictionary<string, Dictionary<string, ScoresItem?>> HighlightedItemByAreaByTime { get; private set; } = [];

    /// <summary>What an area of the answer is called, such as the player's city.</summary>
    public static string NameOf(JsonPrefs area) => area.ValueString("name", "Unknown");

    public static List<object?>? RowsOf(JsonPrefs area) => area.ValueObjectList("leaderBoard", null);

    /// <summary>An answer with an area that is none leaves the window hidden for the visit.</summary>
    public IEnumerator ScoresReceived(Dictionary<string, object?> data)
    {
        ScoresData = data;
        HighlightedItemByAreaByTime = [];
        foreach (var (time, period) in data)
        {
            if (period is not Dictionary<string, object?> areas)
                continue;
            var ownRows = HighlightedItemByAreaByTime[time] = [];
            foreach (var (place, area) in areas)
            {
                if (area is not Dictionary<string, object?>)
                {
                    Log.Error($"Data is null: {time} - {place}");
                    yield break;
                }
                yield return UpdatePage(time, place, new(area), row => ownRows[place] = row);
                yield return Wait.NextFrame;
            }
        }

        HideUncoveredAreas();
        Dispatcher.Send(EventId.ScoresHighlightedItemsReady);
        ScoresWeeklyBonus();
        if (IsScoresReceived)
        {
            PanelChanged();
            yield break;
        }

        HideTournamentWithoutAwards();
        OpenPreferredPage();
        IsScoresReceived = true;
        UpdateVisibility();
        Dispatcher.Send(EventId.ScoresBoxActivated);
    }

    /// <summary>A page of clans or of players, as suits the area, whose rows open one of these menus.</summary>
    public ScoresPage CreatePage(
        string key,
        string area,
        ScrollArea list,
        ScoresMenuBehaviourPlayer playerMenu,
        ScoresMenuBehaviourClan clanMenu
    ) =>
        area == ScoresAreas.Clans
            ? ScoresPage.Create<ScoresPageClans>(key, list, clanItemTemplate, clanMenu)
            : ScoresPage.Create<ScoresPagePlayers>(key, list, playerItemTemplate, playerMenu);

    IEnumerator UpdatePage(string timeKey, string placeKey, JsonPrefs area, Action<ScoresItem?> highlightedItem)
    {
        topSwitcher.SetSecondLabelForKey(placeKey, ScoresAreas.Readable(placeKey, NameOf(area)));
        var page = EmptyPage(PageKey(timeKey, placeKey), placeKey);
        if (RowsOf(area) is not { } rows)
        {
            Log.Error($"Can't get leaderboard for {timeKey} - {placeKey}");
            highlightedItem(null);
            yield break;
        }
        foreach (var row in rows)
        {
            page.AddItemOrWarn(row);
            yield return Wait.NextFrame;
        }
        highlightedItem(page.Reposition());
    }

    ScoresPage EmptyPage(string key, string area)
    {
        if (m_pages.TryGetValue(key, out var page))
        {
            page.Clear();
            return page;
        }
        page = m_pages[key] = CreatePage(key, area, scrollableArea, playerMenuBehaviour, clanMenuBehaviour);
        page.PlaceKey = area;
        page.SceneObject.IsActive = false;
        m_options[key] = new();
        return page;
    }

    void HideUncoveredAreas()
    {
        foreach (var area in topSwitcher.panels.Where(area => area.key != ScoresAreas.Friends))
            if (
                area is { key: ScoresAreas.City or ScoresAreas.Region, secondLabel: UnknownPlace }
                || !leftSwitcher.panels.Any(period => m_pages.ContainsKey(PageKey(period.key, area.key)))
            )
                topSwitcher.hide(area.key);
    }

    void HideTournamentWithoutAwards()
    {
        foreach (var area in topSwitcher.panels)
            if (!area.isHided && WeeklyAwardsInfo.AwardsOf(area.key) is null)
                area.hideOnOpen.Add(topSwitcher.advancedPanel.panel);
    }

    void OpenPreferredPage()
    {
        PanelChanged();
        GetPreferredScoresPage(out var keyTime, out var keyPlace);
        // The panel that stays is applied anew, for it may have just lost its tournament.
        topSwitcher.switchTo(topSwitcher.CurrentPanel.key);
        topSwitcher.switchTo(keyPlace);
        leftSwitcher.switchTo(keyTime);
    }
}
