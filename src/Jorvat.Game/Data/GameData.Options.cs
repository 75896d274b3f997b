/*
 * Keeps the game's tunable values as static state that the rest of the program reads directly.
 * ReadAnswer in the start-up exchange hands the options section to LoadServerOptions; the initial
 * values here serve before that. They are assigned once, when the type is initialised, so a
 * repeated exchange does not bring them back by itself. The constants are the same for every
 * server answer. While gameModes is empty, setting Mode falls back to DefaultGameMode.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Battle;
using Jorvat.Game.Economy;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using static Jorvat.Game.Data.ProfileInfo;

namespace Jorvat.Game.Data;

// Everything the server tunes, with the value it has until the options arrive. Times are in seconds, pings in ms.
public sealed partial class GameData
{
    public const int minPlayers = 4;
    public const float ClanmateScoreBonusRatio = 0.5f;
    public const float ClanmateSilverBonusRatio = 0.5f;
    /// <summary>
    /// A constant, unlike maxPing and maxMasterPing, so the options cannot move it along with them.
    /// </summary>
    public const int maxPingToSwitchMaster = 500;
    public const int battleChatPanelItemsMaxCount = 3;
    public const float battleChatPanelItemLiveTime = 10;
    public const float battleChatMessageSendInterval = 15;
    public const float tankIndicatorUsedConsumableShowingTime = 2;

    /// <summary>
    /// The keys of AdditinalGearItems.
    /// </summary>
    public enum AdditinalGear
    {
        NY_bag,
        NY_box,
        NY_hat,
        NY_sock,
    }

    // Battle
    public static List<GameMode> gameModes = [];
    public static bool isFreeSandboxRespawn;
    public static int playerSandboxLevel = 6;
    public static int maxPlayers = 10;
    public static int respawnTime = 10;
    public static int minPlayersForBattleStart = 1;
    public static float maxInactivityTime = 60;
    public static float minPercentageDamageForAssist = 1;
    public static float percentageExpForAssist;
    public static int hastenPrice = 1;
    public static float shellHitSyncInterval = 0.3f;
    public static bool countryFlagsIsOn;
    /// <summary>
    /// Both damage ratios start from GameManager's constants, so a change there also changes the
    /// value in force before the options arrive.
    /// </summary>
    public static float critDamageRatio = GameManager.CRIT_DAMAGE_RATIO;
    public static float normDamageRatio = GameManager.NORM_DAMAGE_RATIO;
    /// <summary>
    /// Holds untyped nodes; whoever reads them must check and convert each one.
    /// </summary>
    public static List<object?> mapsList = [];

    // Connection
    public static int maxPing = 300;
    /// <summary>
    /// Chosen by MaxPing in place of maxPing while this client is the master. Both start at 300, so
    /// the two roles differ only once one of the values is changed.
    /// </summary>
    public static int maxMasterPing = 300;
    public static float pingDetectionPeriod = 8;
    public static float pingDetectionInterval = 1;
    public static float intervalCP = 1;
    public static float intervalAP = 30;
    public static float timeMP = 3;
    public static int deltaAP = 30;
    public static bool isReconnectEnabled = true;
    public static float reconnectTimeout = 45;

    // Bots
    public static bool isBotsEnabled = true;
    public static float botLifetime;
    /// <summary>
    /// The bounds start equal, so the range holds a single value, 3, until one of them is changed.
    /// The engage delays below likewise start as a fixed 5 seconds.
    /// </summary>
    public static int minBotCount = 3;
    public static int maxBotCount = 3;
    public static int minBotEngageDelay = 5;
    public static int maxBotEngageDelay = 5;
    public static int targetHumanChance = 70;

    // Hangar
    public static int accountManagementMinLevel = 4;
    public static int hideScoresTillLevel = 15;
    public static int refuellingTime = 60;
    /// <summary>
    /// Not readonly: the whole dictionary can be replaced, so read it through GameData each time
    /// and do not keep a reference.
    /// </summary>
    public static Dictionary<string, object?> vehiclesDataStorage = [];
    public static Dictionary<int, ConsumableInfo> consumableInfos = [];

    // Prices and awards
    public static bool isPriceMultiplierEnabled;
    /// <summary>
    /// Null until a list is assigned, so test for it as well as for the flag above.
    /// </summary>
    public static List<PriceMultiplier>? priceMultipliers;
    public static int fuelForInvite = 10;
    public static bool isAwardForRateGameEnabled;
    /// <summary>
    /// The type allows null for this and the prices below, so a reader must be ready for no price
    /// at all, despite the initial values.
    /// </summary>
    public static Price? awardForRateGame = new(5000, PriceCurrency.Silver);
    public static bool isBonusForSocialActivityEnabled;
    public static Price? awardForSocialActivity = new(50, PriceCurrency.Gold);
    public static Price? socialActivationReward = new(7, PriceCurrency.Gold);
    public static Price? changeNickPrice = new(10, PriceCurrency.Gold);
    public static int levelUpAwardCoefficientSilver;
    public static float levelUpAwardCoefficientGold;
    public static List<RoulettItemInfo> roulettItems = [];
    public static int roulettAttemptsCount;

    // Store and offers
    public static List<object?> DonateCatalogStorage = [];
    /// <summary>
    /// Readonly fixes the collection, not its contents: a reload has to clear and refill it, and
    /// code that holds a reference sees the new entries. The same goes for the other readonly
    /// collections in this group.
    /// </summary>
    public static readonly Dictionary<string, KorvixProduct> productCatalog = [];
    public static readonly Dictionary<string, int> vipRenewalOffer = [];
    public static readonly List<object?> vipRenewalList = [];
    public static readonly List<SpecialOffer> allOffersList = [];
    /// <summary>
    /// This list and the four below start empty but may be set to null, so check before enumerating
    /// them.
    /// </summary>
    public static List<object?>? bankOffersList = [];
    public static List<object?>? vehicleOffersList = [];
    public static List<object?>? decalOffersList = [];
    public static List<object?>? patternOffersList = [];
    public static List<object?>? vipsOffersList = [];
    public static bool isBlackFriday;
    /// <summary>
    /// Adds NEW_YEAR_SUFFIX to the hangar's scene name, so it must be set before that scene is
    /// chosen: "Hangar_Jorvat_Standart" becomes "Hangar_Jorvat_Standart_ny".
    /// </summary>
    public static bool isNewYear;
    public static int newbieKitsAfterBattleShowingRate;
    public static readonly List<GameOffer> gamesOffers = [];

    /// <summary>The store page that shows another game when given its package id. Empty where there is no store.</summary>
    public static string moreGamesStoreUrl = "";

    // Adverts and notifications
    public static bool adsFree;
    public static int adsFreeDaysQuantity;
    public static OfferWallSettings offerWall = new();
    public static string pushServiceAppCode = "";
    public static string pushServiceFCMSenderId = "";
    public static string pushServiceApiToken = "";

    // Community
    public static Dictionary<string, object?> socialPrices = [];
    public static Dictionary<string, object?> socialGroups = [];
    public static Dictionary<string, object?> vkImagesAchievements = [];
    public static List<object?> vkImagesLevels = [];
    public static string facebookScores = "";
    /// <summary>
    /// Null until assigned; unlike the raw lists and dictionaries, it is kept in its JsonPrefs
    /// wrapper.
    /// </summary>
    public static JsonPrefs? tournamentAwardsJSONPrefs;
    public static long weeklyTournamentEndTime;
    public static int chatMinAccessLevel = 3;
    public static int chatMinComplainLevel = 9;
    public static bool chatIsComplaintsEnabled = true;
    /// <summary>
    /// In seconds: 3600 is one hour.
    /// </summary>
    public static int chatModeratorAvailableBanTime = 3600;
    public static int maxClanMembers = 10;

    /// <summary>
    /// Five minutes; ProlongTimeAddition below starts at three.
    /// </summary>
    public static float BattleDuration { get; set; } = 300;
    public static float BattleRoomLifetime { get; set; } = 1;
    public static bool IsProlongTimeEnabled { get; set; }
    public static float ProlongTimeAddition { get; set; } = 180;
    public static float ProlongTimeShow { get; set; }
    public static bool IsGoldRushEnabled { get; set; }
    public static float GoldRushMinTime { get; set; } = 30;
    /// <summary>
    /// This rate and the next can be set only inside GameData; the other tunable values here are
    /// open to outside code.
    /// </summary>
    public static float VipExpRate { get; private set; } = 1.5f;
    public static float VipSilverRate { get; private set; } = 1.2f;
    public static SquadFacade.SquadParameters SquadSettings { get; set; }

    /// <summary>The New-Year decorations; one that this edition lacks is null.</summary>
    public static Dictionary<AdditinalGear, Template?> AdditinalGearItems { get; } = [];

    /// <summary>
    /// Worked out at each read, so the limit follows at once when this client becomes or ceases to
    /// be the master. Do not store the result across such a change.
    /// </summary>
    public static int MaxPing => Multiplayer.IsMaster ? maxMasterPing : maxPing;
}
