/*
 * Translates bus events into category, action and label reports and passes them to
 * EventAnalyticsWrapper. Most handlers end in SendByLevel or SendLabelled, which differ in where
 * the player's level goes. Event chains link two moments: StartEventChain stores the arguments,
 * TryFinalizeEventChain raises EventChainCompleted with them, and BreakEventChain forgets them.
 * The chain table and that event are static and so shared by all dispatchers, which is why each
 * instance attaches its handlers on creation and must detach them on destruction.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using static Jorvat.Game.Analytics.AnalyticsEnums;
using Cause = Jorvat.Game.Battle.BattleController.EndBattleCause;
using Deed = Jorvat.Game.Analytics.AnalyticsEnums.Action;

namespace Jorvat.Game.Analytics;

/// <summary>Turns events of the bus into analytics events. One stands in the hangar and one in each battle.</summary>
public sealed class AnalyticsDispatcher : Component
{
    /// <summary>A story that has begun, and is reported only if a later event completes it.</summary>
    public sealed record EventChain(Enum key, object[] args);

    /// <summary>
    /// Used both as the key of the chain and as the category of the report that completes it.
    /// </summary>
    const Category VipChain = Category.VIPAccountBoughtAfterVIPConsumableClicked;

    /// <summary>
    /// Static, so an open chain outlives the dispatcher that was present when it began. Keys match
    /// by enumeration type and value: Category.None and Subject.None are both 0, yet are different
    /// keys.
    /// </summary>
    static readonly Dictionary<Enum, EventChain> events = [];

    /// <summary>Whose progress is followed. A log-in as another player changes the level too.</summary>
    readonly int player = ProfileInfo.profileId;

    public static event Action<EventChain>? EventChainCompleted;

    /// <summary>A chain that is open already keeps its first arguments.</summary>
    public static void StartEventChain(Enum eventKey, params object[] args) =>
        events.TryAdd(eventKey, new(eventKey, args));

    public static void BreakEventChain(Enum eventKey) => events.Remove(eventKey);

    /// <summary>
    /// Does nothing when no such chain is open. The chain is removed only after the handlers have
    /// been called, so a StartEventChain with the same key made from inside one of them is ignored.
    /// </summary>
    public static void TryFinalizeEventChain(Enum eventKey)
    {
        if (!events.TryGetValue(eventKey, out var chain))
            return;
        Log.Guard(EventChainCompleted, chain);
        events.Remove(eventKey);
    }

    /// <summary>
    /// The region and the player's level are read at the moment of the call, so the profile must be
    /// loaded by then. ServerChoiceReporter calls this directly for that reason.
    /// </summary>
    public static void OnServerChosen() =>
        SendByLevel(Of(Category.ChooseServer).SetAction(Subject.Region, Manager.Instance.Region));

    public static void OnDailyBonusTaken(int day) =>
        SendLabelled(Of(Category.DailyBonus).SetAction(Deed.Taken), Subject.Day, day);

    protected override void OnCreated()
    {
        this.Listen(EventId.PlayerLevelChanged, OnPlayerLevelChanged);
        this.Listen<BattleTutorial.BattleLessons>(EventId.BattleLessonAccomplished, OnLessonAccomplished);
        this.Listen<Tutorials>(EventId.TutorialCompleted, OnTutorialCompleted);
        this.Listen(EventId.PlayerFled, OnPlayerFled);
        this.Listen<Cause>(EventId.BattleEnd, OnBattleEnd);
        this.Listen<Cause>(EventId.SquadBattleEnd, OnBattleEnd);
        this.Listen(EventId.TroubleDisconnect, () => ReportLeaving(Deed.LeftBattleDisconnected));
        this.Listen(EventId.RelayDisconnectWithCause, OnRelayDisconnect);
        this.Listen(EventId.ProfileServerChoosed, OnServerChosen);
        this.Listen<RewardedVideoController.State>(EventId.RewardedAdsStarted, OnRewardedAdsStarted);
        this.Listen<SupplyUse>(EventId.ConsumableUsed, OnConsumableUsed);
        this.Listen(EventId.ConsumableBought, (int id) => ReportConsumable(Category.ConsumableBuying, id));
        this.Listen(EventId.VipConsumableClicked, (int id) => ReportConsumable(Category.VIPConsumableClicked, id));
        this.Listen(EventId.VipAccountPurchased, OnVipPurchased);
        EventChainCompleted += OnEventChainCompleted;
        GUIPager.OnPageChange += OnPageChanged;
    }

    /// <summary>
    /// Both events are static and would go on calling a destroyed dispatcher, so its reports would
    /// be sent again beside those of its successor.
    /// </summary>
    protected override void OnDestroyed()
    {
        EventChainCompleted -= OnEventChainCompleted;
        GUIPager.OnPageChange -= OnPageChanged;
    }

    static void OnLessonAccomplished(BattleTutorial.BattleLessons lesson) => ReportLesson(Deed.Completed, lesson);

    static void OnTutorialCompleted(Tutorials step) =>
        SendLabelled(Of(Category.Tutorials).SetAction(Deed.Completed), Subject.Tutorial, step.ToFriendlyString());

    /// <summary>
    /// Fleeing an unfinished battle tutorial gives two events with the same action: one for leaving
    /// the battle, and one for the lesson the player had reached.
    /// </summary>
    static void OnPlayerFled()
    {
        ReportLeaving(Deed.LeftBattleManually);
        if (BattleTutorial.Instance != null && !BattleTutorial.IsCompleted)
            ReportLesson(Deed.LeftBattleManually, BattleTutorial.CurrentBattleLesson);
    }

    static void OnBattleEnd(Cause cause)
    {
        var action = cause switch
        {
            Cause.Inactivity => Deed.LeftBattleInactive,
            Cause.ApplicationPaused => Deed.LeftBattlePaused,
            Cause.AlreadyInBattle => Deed.LeftBattleForSecondEnter,
            Cause.FinishedTutorial => Deed.LeftBattleCompletedTutorial,
            Cause.BattleEnd => Deed.LeftBattleTimeouted,
            _ => Deed.LeftBattleUnknownCause,
        };
        ReportLeaving(action);
        if (!BattleTutorial.IsCompleted)
            ReportLesson(action, BattleTutorial.CurrentBattleLesson);
    }

    static void OnRelayDisconnect(string cause) =>
        SendByLevel(Of(Category.RelayDisconnect).SetAction(Subject.RelayDisconnectCause, cause));

    static void OnRewardedAdsStarted(RewardedVideoController.State state) =>
        SendLabelled(Of(Category.RewardedVideo).SetAction(Deed.Clicked), Subject.State, state.ToFriendlyString());

    static void OnConsumableUsed(SupplyUse use)
    {
        // The event can carry another player's use, which must not count as this player's.
        if (use.Player != BattleController.MyPlayerId)
            return;
        // One use sends two events from the same object. The second SetLabel replaces the game
        // mode with the map name, while category, action and level stay as they were.
        var report = Of(Category.ConsumableUsage).SetAction(Subject.ConsumableID, use.ConsumableId);
        SendLabelled(report, Subject.GameMode, GameData.Mode);
        SendLabelled(report, Subject.MapName, GameManager.CurrentMap);
    }

    /// <summary>
    /// A purchase is always reported as such. If the VIP chain is open, a second event follows with
    /// the consumable that began it.
    /// </summary>
    static void OnVipPurchased()
    {
        SendByLevel(Of(Category.VIPAccountBuying).SetAction(Deed.Bought));
        TryFinalizeEventChain(VipChain);
    }

    /// <summary>
    /// Keys are compared by their text here. A chain opened under VipChain must carry the
    /// consumable's id as its first argument, because args[0] throws on an empty array.
    /// </summary>
    static void OnEventChainCompleted(EventChain chain)
    {
        if ($"{chain.key}" == $"{VipChain}")
            ReportConsumable(VipChain, chain.args[0]);
    }

    /// <summary>
    /// Leaving the bank without VIP status ends the story, so a later purchase is not credited to
    /// the earlier click. If the player is already VIP, the chain stays open for OnVipPurchased to
    /// complete.
    /// </summary>
    static void OnPageChanged(string? fromPage, string toPage)
    {
        if (fromPage == Bank.PageName && !ProfileInfo.IsPlayerVip)
            BreakEventChain(VipChain);
    }

    static void ReportLeaving(Deed how) => SendByLevel(Of(Category.LeaveBattle).SetAction(how));

    static void ReportLesson(Deed action, BattleTutorial.BattleLessons lesson) =>
        SendLabelled(Of(Category.BattleLessons).SetAction(action), Subject.BattleLesson, lesson.ToFriendlyString());

    static void ReportConsumable(Category category, object id) =>
        SendByLevel(Of(category).SetAction(Subject.ConsumableID, id));

    static AnalyticsEventParameters Of(Category category) => new AnalyticsEventParameters().SetCategory(category);

    /// <summary>The player's level is the label.</summary>
    static void SendByLevel(AnalyticsEventParameters report) =>
        EventAnalyticsWrapper.LogEvent(report.SetLabel(Subject.PlayerLevel, ProfileInfo.Level));

    /// <summary>The player's level is the number.</summary>
    static void SendLabelled(AnalyticsEventParameters report, Subject subject, object id) =>
        EventAnalyticsWrapper.LogEvent(report.SetLabel(subject, id).SetValue(ProfileInfo.Level));

    /// <summary>
    /// The id was taken when this dispatcher was created. If that was 7 and player 9 logs in, the
    /// change of level is not reported as a level-up.
    /// </summary>
    void OnPlayerLevelChanged()
    {
        if (ProfileInfo.profileId == player)
            EventAnalyticsWrapper.LevelUp(ProfileInfo.Level);
    }
}
