/*
 * Lists analytics categories, actions, labels and subjects as enums whose numbers come from
 * position alone. Converter picks the Subject member for the range into which an amount of gold or
 * silver falls.
 */
using Jorvat.Game.Data;

namespace Jorvat.Spares.Analytics;

/// <summary>The older numbering of the analytics vocabulary, which has no "None" members.</summary>
public static class GAEvent
{
    /// <summary>
    /// No member has an explicit value, so they count up from 0: NicknameChanging is 0 and
    /// FuelBuying 1. A member inserted or moved renumbers those after it, so a new one belongs at
    /// the end. The same goes for the other enums here.
    /// </summary>
    public enum Category
    {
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
        VIPAccountBoughtAfterVIPConsumableClicked,
        DailyBonus,
        FortuneWheel,
        ConsumableKitBuying,
    }

    /// <summary>
    /// The default value is ClosedWindow, not an empty choice, since the first member is 0.
    /// </summary>
    public enum Action
    {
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
    /// PlayerLevel is 4 here but 9 in Subject, so a number means something only together with its
    /// enum.
    /// </summary>
    public enum Label
    {
        Accepted,
        Rejected,
        ForReward,
        Default,
        PlayerLevel,
    }

    public enum Subject
    {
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
        /// <summary>
        /// The five members from here to MoreThan25 are the ranges for gold.
        /// </summary>
        From0To1,
        From2To5,
        From6To10,
        From11To25,
        MoreThan25,
        /// <summary>
        /// The five members from here to MoreThan4000 are the ranges for silver.
        /// </summary>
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

    /// <summary>Sorts amounts of money into buckets.</summary>
    public static class Converter
    {
        /// <summary>
        /// The arms are tried from the top, so each needs only its lower bound, and their order
        /// must stay descending. For gold, 26 gives MoreThan25, while 25 fails that test, passes
        /// "&gt; 10" and gives From11To25. For silver, 1000 gives From0To1000 and 1001 gives
        /// From1001To2000. Zero and negative amounts land in the lowest range of their currency,
        /// and a currency other than these two throws.
        /// </summary>
        public static Subject ToQuantitySubject(int amount, ProfileInfo.PriceCurrency currency) =>
            currency switch
            {
                ProfileInfo.PriceCurrency.Gold => amount switch
                {
                    > 25 => Subject.MoreThan25,
                    > 10 => Subject.From11To25,
                    > 5 => Subject.From6To10,
                    > 1 => Subject.From2To5,
                    _ => Subject.From0To1,
                },
                ProfileInfo.PriceCurrency.Silver => amount switch
                {
                    > 4000 => Subject.MoreThan4000,
                    > 3000 => Subject.From3001To4000,
                    > 2000 => Subject.From2001To3000,
                    > 1000 => Subject.From1001To2000,
                    _ => Subject.From0To1000,
                },
                _ => throw new ArgumentOutOfRangeException(nameof(currency)),
            };
    }
}
