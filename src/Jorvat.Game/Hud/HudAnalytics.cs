/*
 * Event builds the common part with category, label and level, and each public method adds an
 * action and logs the result. Earnings and quest outcomes are sent as two events that differ only
 * in their action. Event makes a new object per call, so setting one action leaves the other event
 * untouched.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using static Jorvat.Game.Analytics.AnalyticsEnums;

namespace Jorvat.Game.Hud;

/// <summary>The analytics events of purchases in battle and of a battle's earnings. Their value is the player's level.</summary>
public static class HudAnalytics
{
    public static void Purchase(Category category) => Purchase(category, Subject.VehicleID, ProfileInfo.CurrentVehicle);

    public static void Purchase(Category category, Subject subject, object id) =>
        EventAnalyticsWrapper.LogEvent(Event(category, subject, id).SetAction(Subject.MapName, GameManager.CurrentMap));

    /// <summary>
    /// Reads the map from Loading.PreviousScene, whereas Purchase reads GameManager.CurrentMap. It
    /// therefore has to be called when the battle's scene is the previous one. An amount of zero or
    /// less logs nothing.
    /// </summary>
    public static void Earned(Category category, Subject subject, int amount)
    {
        if (amount <= 0)
            return;
        EventAnalyticsWrapper.LogEvent(
            Event(category, subject, amount).SetAction(Subject.MapName, Loading.PreviousScene)
        );
        EventAnalyticsWrapper.LogEvent(
            Event(category, subject, amount).SetAction(Subject.VehicleID, ProfileInfo.CurrentVehicle)
        );
    }

    public static void QuestOutcome(Quest quest)
    {
        var outcome = quest.isComplete ? AnalyticsEnums.Action.Completed : AnalyticsEnums.Action.Failed;
        EventAnalyticsWrapper.LogEvent(Event(Category.Quest, Subject.Quest, quest).SetAction(outcome));
        EventAnalyticsWrapper.LogEvent(
            Event(Category.Quest, Subject.Quest, quest).SetAction(Subject.MapName, Loading.PreviousScene)
        );
    }

    static AnalyticsEventParameters Event(Category category, Subject subject, object id) =>
        new AnalyticsEventParameters().SetCategory(category).SetLabel(subject, id).SetValue(ProfileInfo.Level);
}
