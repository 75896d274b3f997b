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
        this.Listen(EventId.AfterHangarInit, () => player = ProfileInfo.profileId);
        this.Listen<EventInfo_I>(EventId.TutorialCompleted, step => OnTutorialCompleted((Tutorials)step.int1));
        this.Listen(EventId.EnterNickName, OnNickNameManuallyChanged);
        this.Listen(EventId.AppInstalled, OnAppInstalled);
        this.Listen(EventId.TutorialModuleBought, OnTutorialModuleBought);
        this.Listen(EventId.TutorialCamouflageBought, OnTutorialCamouflageBought);
        this.Listen(EventId.WentToBattle, OnWentToBattle);
        this.Listen(EventId.SquadWentToBattle, OnWentToBattle);
        this.Listen<EventInfo_I>(EventId.BattleEnd, OnBattleEnd);
        this.Listen<EventInfo_I>(EventId.SquadBattleEnd, OnBattleEnd);
        this.Listen<EventInfo_I>(EventId.VehicleBought, OnVehicleBought);
        this.Listen(EventId.PlayerLevelChanged, OnPlayerLevelChanged);
        this.Listen<EventInfo_S>(EventId.StarterKitBought, OnStarterKitBought);
        this.Listen<EventInfo_I>(EventId.BattleLessonAccomplished, OnBattleLessonAccomplished);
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

    static void OnBattleEnd(EventInfo_I cause)
    {
        Track(Prefix + "battle_end", (Prefix + "cause", NameOf((Cause)cause.int1)));
        if (BattleTutorial.Instance != null && ProfileInfo.IsBattleTutorialCompleted)
            OnTutorialCompleted(Tutorials.battleTutorial);
    }

    static void OnVehicleBought(EventInfo_I vehicle) =>
        Track(Prefix + "vehicle_bought", (Prefix + "vehicle_id", vehicle.int1));

    static void OnStarterKitBought(EventInfo_S product) =>
        Track(Prefix + "on_starter_kit_bought", (ContentType, product.str1));

    static void OnBattleLessonAccomplished(EventInfo_I lesson) =>
        Track(
            Prefix + "battle_lesson_accomplished",
            (ContentId, ((BattleTutorial.BattleLessons)lesson.int1).ToFriendlyString())
        );

    static void OnPlayerFled() => Track(Prefix + "left_battle_manually");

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

    static void Track(string name, params (string Key, object? Value)[] values) =>
        AttributionImpl.TrackRichEvent(name, values.ToDictionary(entry => entry.Key, entry => $"{entry.Value}"));

    void OnPlayerLevelChanged()
    {
        if (ProfileInfo.profileId == player)
            Track(LevelAchieved, (Level, ProfileInfo.Level), (Score, ProfileInfo.Experience));
    }
}
