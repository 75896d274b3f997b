using Jorvat.Game.Analytics;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Ui;

/// <summary>Shows the hangar's pages one at a time, and keeps the history for the Back key.</summary>
public sealed partial class GUIPager : Component
{
    public const string MainMenu = "MainMenu";
    public const string QuitGame = "QuitGame";
    public const int NoVoice = -1;

    public required Page[] pages;
    public required SceneObject blackAlphaLayer;
    public SceneObject[] objectsToActivateOnAwake = [];

    /// <summary>A page that is opened from one of these, by name, is not recorded.</summary>
    public List<SceneObject> doNotAddThisPagesToHistory = [];
    public bool debug;

    Page? activePage;
    string? prevPageName;

    /// <summary>With the previous and the new page's name.</summary>
    public static event Action<string?, string>? OnPageChange;

    /// <summary>Set once the pages are prepared, some frames after the scene has loaded.</summary>
    public static GUIPager? Instance => Sole<GUIPager>.Instance;

    /// <summary>An entry describes the page that was opened, so the top is normally the page shown.</summary>
    public static Stack<HistoryPage> PagesHistory { get; } = new(5);
    public static Page? ActivePage => Instance?.activePage;
    public static string? ActivePageName => ActivePage?.name;

    /// <summary>How many pages have been shown. It tells a page that stayed from one that was left and came back.</summary>
    public static int Visits { get; private set; }
    public static bool Dbg => Instance is { debug: true };

    public static string? PreviousePageName() => Instance?.prevPageName;

    public static void SetActivePage(
        string pageName,
        bool addToHistory = true,
        bool showBlackAlphaLayer = false,
        int voiceEventId = NoVoice
    )
    {
        Trace($"SetActivePage to: {pageName}");
        if (Instance == null)
            Log.Error("GUIPager.SetActivePage(), Instance == null");
        else if (ActivePage is not { Active: true } shown || shown.name != pageName)
            Instance.Open(pageName, new(addToHistory, showBlackAlphaLayer, voiceEventId));
    }

    public static void ToMainMenu() => SetActivePage(MainMenu);

    /// <summary>
    /// Whether a late answer may lead the player on: only while he is still on the page that asked, and never once he
    /// is entering a battle.
    /// </summary>
    public static bool MayLeadOnFrom(string? page) =>
        ActivePage is { } shown && shown.name == page && HangarController.Instance is { IsBattleEntering: false };

    /// <summary>For an answer that closes the page which asked, if the player is still on it.</summary>
    public static void LeadHomeFrom(string? page)
    {
        if (MayLeadOnFrom(page))
            ToMainMenu();
    }

    public static void Back()
    {
        while (PagesHistory.TryPop(out var entry))
        {
            if (entry.PageName == ActivePageName)
                continue;
            SetActivePage(entry.PageName, entry.AddToHistory, entry.ShowBlackAlphaLayer, entry.VoiceEventId);
            return;
        }
        ToMainMenu();
    }

    public static void ClearHistory() => PagesHistory.Clear();

    static void Trace(string line)
    {
        if (Dbg)
            Log.Error(line);
    }

    Page? Find(string pageName) => Array.Find(pages, page => page.name == pageName);

    void Open(string pageName, PageOptions options)
    {
        if (
            options.AddToHistory
            && activePage is { name: var left }
            && !doNotAddThisPagesToHistory.Exists(page => page.Name == left)
        )
            PagesHistory.Push(new(pageName, true, options.ShowBlackAlphaLayer, options.VoiceEventId));
        foreach (var page in pages)
        {
            page.Active = false;
            page.pageActivityInterface?.SetActive(false);
        }
        if (Find(pageName) is { } found)
        {
            Show(found, options);
            Announce(pageName, options.VoiceEventId);
        }
        else if (HangarController.Instance != null && pageName != MainMenu)
        {
            DT.LogError("There is no page with name {0} in pager. Go to MainMenu", pageName);
            ToMainMenu();
        }
        else
            DT.LogError("There is no page with name {0} in pager. All pages disactivated.", pageName);
    }

    void Show(Page page, PageOptions options)
    {
        page.Active = true;
        activePage = page;
        Visits++;
        page.VoiceEventId = options.VoiceEventId;
        page.pageActivityInterface?.SetActive(true);
        blackAlphaLayer.IsActive = options.ShowBlackAlphaLayer;
    }

    void Announce(string pageName, int voiceEventId)
    {
        var previous = prevPageName;
        Trace($"OnPageChange({previous}, {pageName})");
        OnPageChange?.Invoke(previous, pageName);
        prevPageName = pageName;
        if (pageName == MainMenu)
            ClearHistory();
        SignalManager.Bus.TryFire(new PageChangedSignal(previous, pageName));
        Dispatcher.Send(EventId.VoiceRequired, voiceEventId);
        Dispatcher.Send(EventId.PageChanged, new EventInfo_SimpleEvent());
        EventAnalyticsWrapper.LogScreen(pageName);
    }
}
