using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Onboarding;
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

    const Category VipChain = Category.VIPAccountBoughtAfterVIPConsumableClicked;

    static readonly Dictionary<Enum, EventChain> events = [];

    /// <summary>Whose progress is followed. A log-in as another player changes the level too.</summary>
    readonly int player = ProfileInfo.profileId;

    public static event Action<EventChain>? EventChainCompleted;

    /// <summary>A chain that is open already keeps its first arguments.</summary>
    public static void StartEventChain(Enum eventKey, params object[] args) =>
        events.TryAdd(eventKey, new(eventKey, args));

    public static void BreakEventChain(Enum eventKey) => events.Remove(eventKey);

    public static void TryFinalizeEventChain(Enum eventKey)
    {
        if (!events.TryGetValue(eventKey, out var chain))
            return;
        Log.Guard(EventChainCompleted, chain);
        events.Remove(eventKey);
    }

    public static void OnServerChosen() =>
        SendByLevel(Of(Category.ChooseServer).SetAction(Subject.Region, Manager.Instance.Region));

    public static void OnDailyBonusTaken(EventInfo_I day) =>
        SendLabelled(Of(Category.DailyBonus).SetAction(Deed.Taken), Subject.Day, day.int1);

    protected override void OnCreated()
    {
        this.Listen(EventId.PlayerLevelChanged, OnPlayerLevelChanged);
        this.Listen<EventInfo_I>(EventId.BattleLessonAccomplished, OnLessonAccomplished);
        this.Listen<EventInfo_I>(EventId.TutorialCompleted, OnTutorialCompleted);
        this.Listen(EventId.PlayerFled, OnPlayerFled);
        this.Listen<EventInfo_I>(EventId.BattleEnd, OnBattleEnd);
        this.Listen<EventInfo_I>(EventId.SquadBattleEnd, OnBattleEnd);
        this.Listen(EventId.TroubleDisconnect, () => ReportLeaving(Deed.LeftBattleDisconnected));
        this.Listen<EventInfo_S>(EventId.RelayDisconnectWithCause, OnRelayDisconnect);
        this.Listen(EventId.ProfileServerChoosed, OnServerChosen);
        this.Listen<EventInfo_I>(EventId.RewardedAdsStarted, OnRewardedAdsStarted);
        this.Listen<EventInfo_II>(EventId.ConsumableUsed, OnConsumableUsed);
        this.Listen<EventInfo_I>(EventId.ConsumableBought, id => ReportConsumable(Category.ConsumableBuying, id.int1));
        this.Listen<EventInfo_I>(
            EventId.VipConsumableClicked,
            id => ReportConsumable(Category.VIPConsumableClicked, id.int1)
        );
        this.Listen(EventId.VipAccountPurchased, OnVipPurchased);
        EventChainCompleted += OnEventChainCompleted;
        GUIPager.OnPageChange += OnPageChanged;
    }

    protected override void OnDestroyed()
    {
        EventChainCompleted -= OnEventChainCompleted;
        GUIPager.OnPageChange -= OnPageChanged;
    }

    static void OnLessonAccomplished(EventInfo_I lesson) =>
        ReportLesson(Deed.Completed, (BattleTutorial.BattleLessons)lesson.int1);

    static void OnTutorialCompleted(EventInfo_I step) =>
        SendLabelled(
            Of(Category.Tutorials).SetAction(Deed.Completed),
            Subject.Tutorial,
            ((Tutorials)step.int1).ToFriendlyString()
        );

    static void OnPlayerFled()
    {
        ReportLeaving(Deed.LeftBattleManually);
        if (BattleTutorial.Instance != null && !BattleTutorial.IsCompleted)
            ReportLesson(Deed.LeftBattleManually, BattleTutorial.CurrentBattleLesson);
    }

    static void OnBattleEnd(EventInfo_I cause)
    {
        var action = (Cause)cause.int1 switch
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

    static void OnRelayDisconnect(EventInfo_S cause) =>
        SendByLevel(Of(Category.RelayDisconnect).SetAction(Subject.RelayDisconnectCause, cause.str1));

    static void OnRewardedAdsStarted(EventInfo_I state) =>
        SendLabelled(
            Of(Category.RewardedVideo).SetAction(Deed.Clicked),
            Subject.State,
            ((RewardedVideoController.State)state.int1).ToFriendlyString()
        );

    static void OnConsumableUsed(EventInfo_II use)
    {
        if (use.int1 != BattleController.MyPlayerId)
            return;
        var report = Of(Category.ConsumableUsage).SetAction(Subject.ConsumableID, use.int2);
        SendLabelled(report, Subject.GameMode, GameData.Mode);
        SendLabelled(report, Subject.MapName, GameManager.CurrentMap);
    }

    static void OnVipPurchased()
    {
        SendByLevel(Of(Category.VIPAccountBuying).SetAction(Deed.Bought));
        TryFinalizeEventChain(VipChain);
    }

    static void OnEventChainCompleted(EventChain chain)
    {
        if ($"{chain.key}" == $"{VipChain}")
            ReportConsumable(VipChain, chain.args[0]);
    }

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

    void OnPlayerLevelChanged()
    {
        if (ProfileInfo.profileId == player)
            EventAnalyticsWrapper.LevelUp(ProfileInfo.Level);
    }
}
