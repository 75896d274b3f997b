/*
 * Supplies the words from which AnalyticsEventParameters composes an event. Category, Action and
 * Label each belong to one parameter, found by the enumeration's type, while a Subject can qualify
 * any of the three and is usually followed by an id. The texts come from the member names, so
 * renaming a member changes what is sent.
 */
namespace Jorvat.Game.Analytics;

/// <summary>The vocabulary of analytics events. Members are sent by name, split into words.</summary>
public static class AnalyticsEnums
{
    public enum Category
    {
        None,
        NicknameChanging,
        FuelBuying,
        VehicleBuying,
        ModuleBuying,
        ModuleDeliveryBuying,
        LevelUp,
        CamouflageBuying,
        StickerBuying,
        VIPAccountBuying,
        FacebookIntegration,
        JoinBattle,
        LeaveBattle,
        PickedUpBonus,
        RespawnHastenBuying,
        RespawnBonusBuying,
        GameProlongationBuying,
        SilverEarnedInBattle,
        GoldEarnedInBattle,
        ExperienceEarnedInBattle,
        Quest,
        RewardForQuest,
        RewardForAllQuest,
        SpecialOffer,
        Advertisement,
        Tutorials,
        BattleLessons,
        RelayDisconnect,
        ChooseServer,
        RewardedVideo,
        ConsumableUsage,
        ConsumableBuying,
        VIPConsumableClicked,
        /// <summary>
        /// Also the key of the VIP chain in AnalyticsDispatcher, where it is matched by its text.
        /// </summary>
        VIPAccountBoughtAfterVIPConsumableClicked,
        DailyBonus,
        FortuneWheel,
        ConsumableKitBuying,
    }

    /// <summary>
    /// Shares its name with System.Action, so AnalyticsDispatcher calls it Deed. The LeftBattle
    /// members serve the LeaveBattle and BattleLessons categories alike.
    /// </summary>
    public enum Action
    {
        None,
        ClosedWindow,
        Bought,
        NotEnoughMoney,
        Cancelled,
        Succeed,
        Failed,
        GotViaFacebookInvitation,
        GotViaMoimirInvitation,
        GotViaOdnoklassnikiInvitation,
        GotViaVKAndroidInvitation,
        GotViaVKWebGLInvitation,
        GotViaVKiOSInvitation,
        Completed,
        LeftBattleManually,
        LeftBattleInactive,
        LeftBattleTimeouted,
        LeftBattleDisconnected,
        LeftBattlePaused,
        LeftBattleForSecondEnter,
        LeftBattleCompletedTutorial,
        LeftBattleUnknownCause,
        Finished,
        Skipped,
        Displayed,
        Clicked,
        Taken,
        Rolled,
    }

    /// <summary>
    /// SetLabel takes a member of this enumeration or a bare Subject. The dispatcher's level label
    /// is built from Subject.PlayerLevel, not from the member of that name here.
    /// </summary>
    public enum Label
    {
        None,
        Accepted,
        Rejected,
        ForReward,
        Default,
        PlayerLevel,
    }

    public enum Subject
    {
        /// <summary>
        /// Adds no text to a parameter, whereas None of Category, Action or Label is written out as
        /// a word.
        /// </summary>
        None,
        VehicleID,
        ModuleType,
        CamouflageID,
        StickerID,
        VIPOfferID,
        MapName,
        Quest,
        Tutorial,
        BattleLesson,
        PlayerLevel,
        GoldAmount,
        SilverAmount,
        ExperienceAmount,
        BonusType,
        From0To1,
        From2To5,
        From6To10,
        From11To25,
        MoreThan25,
        From0To1000,
        From1001To2000,
        From2001To3000,
        From3001To4000,
        MoreThan4000,
        FreeVehicle,
        EngineAds,
        KorvixStudio,
        RelayDisconnectCause,
        GameMode,
        Region,
        State,
        ConsumableID,
        Day,
        Reward,
        KitID,
        QualityLevel,
    }

    /// <summary>
    /// Passed to EventAnalyticsWrapper.LogScreen, a member's text becomes the name of the event
    /// itself, not the value of a parameter.
    /// </summary>
    public enum Screens
    {
        Battle,
        Eula,
        EnterName,
        RateThisGame,
    }

    public enum SocialPostCategory
    {
        StartPlaying,
        NewLevelReached,
        NewRecord,
        NewRecordExperience,
        Acheivement,
    }
}
