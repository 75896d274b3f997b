/*
 * Translates achievements between enum value, name and store id, and picks the play service for
 * the current platform. Init fills the two lookup dictionaries from the table for the current
 * interface and service, and must succeed before store ids or names can be resolved.
 * GetAchievementIdFromDataDic and GetLeaderboardId read the static tables directly instead.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Scores;

/// <summary>The ids under which each edition's achievements and leaderboard are registered with the play services.</summary>
public static partial class AchievementsIds
{
    public enum PlayServiceType
    {
        Disabled,
        GooglePlay,
        IOSGameCenter,
        MACGameCenter,
        SocialNetworks,
    }

    static readonly Dictionary<string, Id> storeIdToEnum = [];
    static readonly Dictionary<string, Id> enumStringToEnum = [];

    // The game is registered with no store, so every service knows an achievement by its own name.
    static readonly Dictionary<Interface, Dictionary<PlayServiceType, Dictionary<Id, string>>> data = new()
    {
        [Interface.Jorvat] = ForEachStore(Enum.GetValues<Id>().ToDictionary(id => id, id => id.ToString())),
    };
    static readonly Dictionary<Interface, Dictionary<PlayServiceType, string>> leaderBoardIds = new()
    {
        [Interface.Jorvat] = ForEachStore("Experience"),
    };
    static bool isInited;

    public static PlayServiceType CurrentPlayService =>
        GameServices.Platform switch
        {
            ServicePlatform.MacOS => PlayServiceType.MACGameCenter,
            ServicePlatform.IPhone => PlayServiceType.IOSGameCenter,
            ServicePlatform.WebPage => PlayServiceType.SocialNetworks,
            ServicePlatform.Android when !GameData.IsGame(Game.AmazonBuild) => PlayServiceType.GooglePlay,
            _ => PlayServiceType.Disabled,
        };

    public static void Init()
    {
        if (isInited)
            return;
        // Disabled and SocialNetworks have no entry in the tables, so Current gives null there.
        // isInited then stays false, and the next call tries again.
        if (Current(data) is not { } table)
        {
            DT.LogError("!!! YOU MUST DEFINE ACHIEVEMENTS IDs !!!");
            return;
        }
        storeIdToEnum.Clear();
        enumStringToEnum.Clear();
        // One assignment fills both maps: Id.Scout is stored under its store id in one and under
        // "Scout" in the other.
        foreach (var (id, storeId) in table)
            storeIdToEnum[storeId] = enumStringToEnum[id.ToString()] = id;
        isInited = true;
    }

    /// <summary>
    /// Miss runs only when the key is absent; it logs the key and returns false, which becomes the
    /// result, and id is left at the enum's default.
    /// </summary>
    public static bool GetAchievementIdFromStoreId(string storeId, out Id id) =>
        storeIdToEnum.TryGetValue(storeId, out id) || Miss("!!! storeIdToEnum not contains key {0} !!!", storeId);

    public static bool GetAchieveIdFromEnumString(string name, out Id id) =>
        enumStringToEnum.TryGetValue(name, out id) || Miss("!!! enumStringToEnum not contains key {0} !!!", name);

    public static string GetLeaderboardId()
    {
        if (Current(leaderBoardIds) is { } id)
            return id;
        DT.LogError("!!! YOU MUST DEFINE LEADERBOARD ID !!!");
        return "";
    }

    /// <summary>
    /// Requires a table for the current interface and service, which a successful Init proves; an
    /// id missing from that table throws.
    /// </summary>
    public static string GetAchievementIdFromDataDic(Id id) => Current(data)![id];

    /// <summary>
    /// Relies on the level ids being the lowest values of Id, so a new achievement must be placed
    /// after ReachedLevel36.
    /// </summary>
    public static bool IsLevel(Id id) => id <= Id.ReachedLevel36;

    /// <summary>
    /// Yields null when either the interface or the service has no entry, which callers treat as
    /// not configured.
    /// </summary>
    static T? Current<T>(Dictionary<Interface, Dictionary<PlayServiceType, T>> table)
        where T : class => table.GetValueOrDefault(GameData.CurInterface)?.GetValueOrDefault(CurrentPlayService);

    /// <summary>
    /// The three stores share one value, so changing the dictionary of one would change it for the
    /// others too.
    /// </summary>
    static Dictionary<PlayServiceType, T> ForEachStore<T>(T value) =>
        new()
        {
            [PlayServiceType.GooglePlay] = value,
            [PlayServiceType.IOSGameCenter] = value,
            [PlayServiceType.MACGameCenter] = value,
        };

    static bool Miss(string message, string key)
    {
        DT.LogError(message, key);
        return false;
    }
}
