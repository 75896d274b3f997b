using Jorvat.Game.Backend;
using Jorvat.Game.Clans;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

/// <summary>The player's profile: the client's working copy of what the backend stores.</summary>
public static partial class ProfileInfo
{
    public const int CHAT_BAN_1HOUR = 3600;
    public const string BankKitsJsonObjectName = "Kits";
    public const string notificationsJsonObjectName = "Notifications";

    public enum PlayerPrivileges
    {
        None,
        Moderator,
        Administrator,
    }

    public enum KorvixOffersStates
    {
        Clicked,
        Installed,
    }

    public static int profileId;
    public static bool nickEntered;
    public static bool nickRejected;
    public static bool fromSpecialCountry;
    public static bool EULA;
    public static bool isSocialActivated;
    public static bool isFuelForInviteAvailable;
    public static bool didOfferWallEngagementSend;
    public static bool ratedForBonus;
    public static bool isGameRated;
    public static bool useDebugPanelForLogging;
    public static bool isServerLogsEnabled;
    public static int launchesCount;
    public static int unreadMessages;

    public static int dailyBonusIndex;
    public static int dailyBonusDaysCount;
    public static bool dailyBonusIsObtained;
    public static int daysInARow;
    public static bool goldKitAwardIsObtained = true;
    public static int goldKitAwardVal;
    public static int lastLevelUpAward = 1;

    /// <summary>Unix time at which the next game day starts.</summary>
    public static double nextDayServerTime;

    /// <summary>Game time stamp at which the stored fuel was right.</summary>
    public static double lastVisit;

    /// <summary>Consumable id to the count owned.</summary>
    public static readonly Dictionary<int, int> consumableInventory = [];
    public static readonly List<SocialAction> socialActivity = [];
    public static Dictionary<string, KorvixOffersStates> korvixOffers = [];

    /// <summary>The wheel of fortune: "attempts" left, the target "sector", and the game time stamp "timeout".</summary>
    public static Dictionary<string, int>? roulettParams;
    public static Dictionary<string, object?> weeklyAwardsDict = [];
    public static Dictionary<string, object?> clanInfoDict = [];
    public static Dictionary<string, object?> adsDict = [];
    public static Dictionary<string, object?> savedAchievements = [];
    public static Dictionary<string, object?>? flashSale;
    public static List<object?> notificationsList = [];

    public static bool isInvert;
    public static bool isSliderControl = true;
    public static bool isFireOnDoubleTap;
    public static bool isHideMyFlag;
    public static bool isPushForDailyBonus;
    public static bool isPushForUpgrade;
    public static bool isPushForFuel;
    public static bool isVoiceDisabled;
    public static bool camToTankDistanceCheckbox;
    public static int languageIndex = -1;
    public static int lastMapId = -1;
    public static Vector3 initialAcceleration;

    static string appGUID = "";

    public static int AvatarOption { get; set; }
    public static int ControlOption { get; set; }
    public static bool IsVoiceDisablingAvailable => Localizer.Language == Localizer.LocalizationLanguage.Russian;

    public static bool ImportantUpdate { get; set; }

    /// <summary>The newest version of the game that the backend knows.</summary>
    public static string? Version { get; set; }
    public static string? MarketURL { get; set; }
    public static bool HasMarket => WebCall.TryParseAddress(MarketURL, out _);

    public static PlayerPrivileges PlayerPrivilege { get; private set; }
    public static string PlayerEmail { get; private set; } = "";

    public static string PlayerName
    {
        get;
        set
        {
            field = value;
            Dispatcher.Send(EventId.NickNameChanged, new EventInfo_SimpleEvent());
        }
    } = "Guest";

    /// <summary>Where the backend located the player. Once known it is never replaced.</summary>
    public static string? CountryCode
    {
        get;
        set => field = string.IsNullOrEmpty(field) ? value : field;
    }

    public static string FlagSprite =>
        CountryCode?.ToLowerInvariant() is { } code and not ("" or "unknown") ? code : GameData.UNKNOWN_FLAG_NAME;

    /// <summary>The clan that has yet to answer the player's application, or nothing.</summary>
    public static string ClanAppliedTo { get; set; } = "";

    public static Clan? Clan
    {
        get;
        set
        {
            if (Equals(field, value))
                return;
            field = value;
            Dispatcher.Send(EventId.ClanChanged);
        }
    }

    public static string DeviceGuidKey => $"GUID_{Manager.Instance.Region}";

    /// <summary>The id the backend gave this installation; it is the only way back to a guest's profile.</summary>
    public static string AppGuid
    {
        get => appGUID;
        set
        {
            appGUID = value;
            SettingsStore.SetText(DeviceGuidKey, value);
            SettingsStore.Save();
        }
    }

    public static void SetPlayerPrivilege(int privilege) => PlayerPrivilege = (PlayerPrivileges)privilege;

    public static void AfterErrorInforming() => GameData.QuitGame();
}
