/*
 * Subscribes to the event bus when the component is created and reports player milestones to the
 * attribution service. Each handler picks an event name and its values and hands them to Track,
 * which turns the values into text and calls AttributionImpl.TrackRichEvent; while no
 * AttributionImpl instance exists, the event is logged there and dropped. The handlers are static
 * except the one for level changes, which needs the player id remembered at AfterHangarInit.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using static Jorvat.Game.Platform.AttributionNames;
using Cause = Jorvat.Game.Battle.BattleController.EndBattleCause;

namespace Jorvat.Game.Analytics;

/// <summary>Turns the milestones among the bus's events into attribution events.</summary>
public sealed class AttributionDispatcher : Component
{
    /// <summary>Whose progress is followed. Loading a profile, at the start or for another player, changes the level too.</summary>
    int player;

    protected override void OnCreated()
    {
        // Until this first runs, player is 0. If player 7 is remembered and the profile of player
        // 9 loads, the level change is dropped because 9 is not 7; this handler then stores 9, and
        // later level changes count.
        this.Listen(EventId.AfterHangarInit, () => player = ProfileInfo.profileId);
        this.Listen<Tutorials>(EventId.TutorialCompleted, OnTutorialCompleted);
        this.Listen(EventId.EnterNickName, OnNickNameManuallyChanged);
        this.Listen(EventId.AppInstalled, OnAppInstalled);
        this.Listen(EventId.TutorialModuleBought, OnTutorialModuleBought);
        this.Listen(EventId.TutorialCamouflageBought, OnTutorialCamouflageBought);
        this.Listen(EventId.WentToBattle, OnWentToBattle);
        this.Listen(EventId.SquadWentToBattle, OnWentToBattle);
        this.Listen<Cause>(EventId.BattleEnd, OnBattleEnd);
        this.Listen<Cause>(EventId.SquadBattleEnd, OnBattleEnd);
        this.Listen(EventId.VehicleBought, OnVehicleBought);
        this.Listen(EventId.PlayerLevelChanged, OnPlayerLevelChanged);
        this.Listen(EventId.StarterKitBought, OnStarterKitBought);
        this.Listen<BattleTutorial.BattleLessons>(EventId.BattleLessonAccomplished, OnBattleLessonAccomplished);
        this.Listen(EventId.PlayerFled, OnPlayerFled);
    }

    static void OnTutorialCompleted(Tutorials step) => Track(TutorialCompletion, (ContentId, step.ToFriendlyString()));

    static void OnNickNameManuallyChanged() =>
        Track(Prefix + "player_nickname_changed_manualy", ("player_nickname", ProfileInfo.PlayerName));

    static void OnAppInstalled() => Track(TutorialCompletion);

    static void OnTutorialModuleBought() => Track(Prefix + "tutorial_bought_module");

    static void OnTutorialCamouflageBought() => Track(Prefix + "tutorial_bought_camouflage");

    static void OnWentToBattle() =>
        Track(Prefix + "went_to_battle", (Prefix + "battle_is_tutorial", ProfileInfo.IsBattleTutorial));

    static void OnBattleEnd(Cause cause)
    {
        Track(Prefix + "battle_end", (Prefix + "cause", NameOf(cause)));
        // The instance check ties the extra report to a battle tutorial that is present. Without
        // it, every later battle of a player who has finished the tutorial would report the
        // completion again.
        if (BattleTutorial.Instance != null && ProfileInfo.IsBattleTutorialCompleted)
            OnTutorialCompleted(Tutorials.battleTutorial);
    }

    static void OnVehicleBought(int vehicleId) => Track(Prefix + "vehicle_bought", (Prefix + "vehicle_id", vehicleId));

    static void OnStarterKitBought(string productId) =>
        Track(Prefix + "on_starter_kit_bought", (ContentType, productId));

    static void OnBattleLessonAccomplished(BattleTutorial.BattleLessons lesson) =>
        Track(Prefix + "battle_lesson_accomplished", (ContentId, lesson.ToFriendlyString()));

    static void OnPlayerFled() => Track(Prefix + "left_battle_manually");

    /// <summary>
    /// These texts go out as the cause value, so changing one splits the reports. Timeouted and
    /// BattleEnd share a text, and a cause without an arm becomes LeftBattleUnknownCause.
    /// </summary>
    static string NameOf(Cause cause) =>
        cause switch
        {
            Cause.Timeouted or Cause.BattleEnd => "LeftBattleTimeouted",
            Cause.Inactivity => "LeftBattleInactive",
            Cause.ApplicationPaused => "LeftBattlePaused",
            Cause.AlreadyInBattle => "LeftBattleForSecondEnter",
            Cause.FinishedTutorial => "LeftBattleCompletedTutorial",
            _ => "LeftBattleUnknownCause",
        };

    /// <summary>
    /// Values become text by interpolation: true gives "True" and null gives an empty text. Keys
    /// must differ within one call, since ToDictionary throws on a duplicate. A call without values
    /// sends an empty dictionary.
    /// </summary>
    static void Track(string name, params (string Key, object? Value)[] values) =>
        AttributionImpl.TrackRichEvent(name, values.ToDictionary(entry => entry.Key, entry => $"{entry.Value}"));

    void OnPlayerLevelChanged()
    {
        if (ProfileInfo.profileId == player)
            Track(LevelAchieved, (Level, ProfileInfo.Level), (Score, ProfileInfo.Experience));
    }
}
