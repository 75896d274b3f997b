/*
 * Detects climbs between two visits to the hangar and shows one of them. The static fields carry
 * the old rows from one component to the next, while the instance fields belong to a single visit.
 * Two events report the own rows of the leaderboards and of the friends, in either order; each
 * either just stores the rows or calls CheckBothReady, which compares, stores and queues the page.
 * When the page's turn comes, Activated refreshes the climb and opens the window.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>Compares the own rows with those of the last visit to the hangar, and queues the replay of the best climb.</summary>
public sealed partial class ScoresAnimationManager : Component, IQueueablePage
{
    public const string PageName = "ScoresAnimation";

    // Never stored: the first visit of a run only takes note.
    static Dictionary<(string Time, string Area), LeaderboardItem> oldLeaderboardItemByAreaByTime = [];
    /// <summary>
    /// Null until an own row among the friends has been noted; until then the friends yield no
    /// climb.
    /// </summary>
    static LeaderboardItem? oldFriendsLeaderboardItem;
    /// <summary>
    /// Starts at 0, so the first visitor with any other id counts as new.
    /// </summary>
    static int lastVisitor;

    public required Template<ScoresAnimationController> windowsTemplate;
    public required SceneObject windowsAnchorPoint;
    public bool debug;

    /// <summary>
    /// Once set, it makes OnlyTakesNote true, so later events of this visit store rows but choose
    /// no second climb.
    /// </summary>
    LeaderboardDelta? deltaToShow;
    ScoresAnimationController? scoresAnimationController;
    bool scoresHighlightedItemsReady;
    bool friendsScoresHighlightedItemReady;

    /// <summary>After a log-in to a game account the old rows are another player's.</summary>
    bool isNewVisitor;

    public static ScoresAnimationManager? Instance => Sole<ScoresAnimationManager>.Instance;

    public static bool Dbg => Instance is { debug: true };

    /// <summary>A visit has one replay at most.</summary>
    bool OnlyTakesNote => HangarController.firstHangarEnter || isNewVisitor || deltaToShow is not null;

    public void BeforeActivation() { }

    public void Activated()
    {
        if (deltaToShow is null)
            Trace("Got no deltas :(");
        else
            Show(Init(), WithNewestRow(deltaToShow));
    }

    protected override void OnCreated()
    {
        Sole<ScoresAnimationManager>.Instance = this;
        // Compared before the next line overwrites it; in the reverse order no visitor would ever
        // be new.
        isNewVisitor = lastVisitor != ProfileInfo.profileId;
        lastVisitor = ProfileInfo.profileId;
        this.Listen(EventId.ScoresHighlightedItemsReady, OnScoresHighlightedItemsReady);
        this.Listen(EventId.FriendsScoresHighlightedItemsReady, OnFriendsScoresHighlightedItemReady);
    }

    static void Trace(string line)
    {
        if (Dbg)
            Log.Info(line);
    }

    static void SaveOldLeaderboardItemByAreaByTime()
    {
        // Replaces the whole dictionary, so a page without an own row now is forgotten. Without a
        // window the old rows stay.
        if (ScoresController.Instance is { } window)
            oldLeaderboardItemByAreaByTime = OwnRows(window).ToDictionary();
    }

    static void SaveOldFriendsLeaderboardItem()
    {
        // Unlike the leaderboards, a missing own row leaves the earlier one in force.
        if (ScoresController.Instance?.friendsScores.HighlightedItem is { } own)
            oldFriendsLeaderboardItem = LeaderboardItem.Of(own);
    }

    /// <summary>A video after the battle may have raised the score since the climb was found.</summary>
    static LeaderboardDelta WithNewestRow(LeaderboardDelta climb)
    {
        // If place 12 became 9 when the climb was found and is 8 now, the replay shows 12 to 8. If
        // the newest row is missing or no longer a climb, as with 12 again, the climb stays as it
        // was found.
        var rows = ScoresController.Instance is { } window ? OwnRows(window).ToDictionary() : [];
        return
            rows.TryGetValue((climb.time ?? "", climb.area), out var newest)
            && climb with { newLeaderboardItem = newest } is { IsClimb: true } raised
            ? raised
            : climb;
    }

    static void Show(ScoresAnimationController window, LeaderboardDelta delta)
    {
        // Init runs while the window is inactive, so a climb that cannot be replayed never
        // appears. The window must be active before Show starts its routines, since switching it
        // off ends them.
        if (!window.Init(ScoresController.ScoresData, FriendsManager.FriendsScoresData, delta))
        {
            GUIPager.ToMainMenu();
            return;
        }
        window.SceneObject.IsActive = true;
        window.Show();
    }

    void OnScoresHighlightedItemsReady()
    {
        scoresHighlightedItemsReady = true;
        if (OnlyTakesNote)
            SaveOldLeaderboardItemByAreaByTime();
        else
            CheckBothReady();
    }

    void OnFriendsScoresHighlightedItemReady()
    {
        friendsScoresHighlightedItemReady = true;
        if (OnlyTakesNote)
            SaveOldFriendsLeaderboardItem();
        else
            CheckBothReady();
    }

    void CheckBothReady()
    {
        if (
            !scoresHighlightedItemsReady
            || !friendsScoresHighlightedItemReady
            || ScoresController.Instance is not { } window
        )
            return;
        // Must come before the two saves: they overwrite the old rows, and each PlaceDelta would
        // then be 0. Saving at once also means that a later event does not find the same climb
        // again.
        var deltas = LeaderboardDeltas(window);
        SaveOldLeaderboardItemByAreaByTime();
        SaveOldFriendsLeaderboardItem();

        var scores = ScoresController.ScoresData;
        var friends = FriendsManager.FriendsScoresData;
        window.GetPreferredScoresPage(out var keyTime, out var keyPlace);
        // The list is ranked, so this takes the best climb whose data suffices for its replay, or
        // null.
        deltaToShow = GetDeltasToShow(deltas, scores, friends, (keyTime, keyPlace))
            .Find(delta => CheckScoresDataForDelta(delta, scores, friends));
        Trace($"Of {deltas.Count} climbs, this is chosen: {deltaToShow}");
        // After a failed connection nothing is queued, yet deltaToShow stays set, so this visit
        // looks for no other climb.
        if (deltaToShow is null || BattleStatisticsManager.BattleStats.GetValueOrDefault("ConnectionFailed") == 1)
            return;
        var voice = ProfileInfo.IsPlayerVip ? VoiceEventKey.LeaderBoardWindowVIP : VoiceEventKey.LeaderBoardWindow;
        GUIPager.EnqueuePage(PageName, showBlackAlphaLayer: true, voiceEventId: (int)voice);
    }

    ScoresAnimationController Init()
    {
        // The window is built on first use and then kept for later replays. It is switched off
        // before it is spawned, so it stays hidden until Show.
        if (scoresAnimationController is null)
        {
            scoresAnimationController = windowsTemplate.Draft();
            scoresAnimationController.SceneObject.IsActive = false;
            scoresAnimationController.SceneObject.Spawn(windowsAnchorPoint);
        }
        // That ends the routines of an earlier replay.
        scoresAnimationController.SceneObject.IsActive = false;
        return scoresAnimationController;
    }
}
