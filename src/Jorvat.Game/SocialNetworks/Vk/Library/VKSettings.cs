/*
 * Holds the ids, the method version and the picture ids that the VK library works with. The static
 * properties read them through Instance, which asks the resources on each access, while the Set
 * methods and From fill a particular object. Achievement pictures are kept twice, as two parallel
 * lists and as a dictionary that is built from them on demand.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>What the game is called on VK, and which version of its methods it speaks.</summary>
public sealed class VKSettings
{
    public const string ResourcePath = "VKSettings";
    public const string VK_OFFICIAL_MOBILE_GAMES_GROUP_ID = "78616012";

    public string _apiVersion = "5.131";

    Dictionary<int, string> _achievementImgIds = [];
    int _appID;
    int _webglAppID;
    int _groupID;
    string[] _levelImgIds = [];
    /// <summary>
    /// Runs parallel to the list of values: the key at an index belongs to the picture at the same
    /// index.
    /// </summary>
    List<int> _achievementImgIdsKeys = [];
    List<string> _achievementImgIdsValues = [];
    string? authKey;
    string? api_Id;

    public static VKSettings Instance
    {
        get
        {
            if (Resources.Load<VKSettings>(ResourcePath) is { } settings)
                return settings;
            // A missing resource does not stop the caller. It gets defaults: ids of 0, empty lists
            // and the version from the field above.
            Log.Error("VKSettings not found");
            return new();
        }
    }

    /// <summary>The address below which VK's methods and pages lie; empty where there is no VK.</summary>
    public static string Site => ClientSettings.Current.Network("vk").Endpoint;
    public static int AppID => Instance._appID;
    public static int WebGLAppID => Instance._webglAppID;
    public static int GroupID => Instance._groupID;
    public static string APIVersion => Instance._apiVersion;
    public static string[] LevelImgIds => Instance._levelImgIds;

    public static string AuthKey
    {
        // An unset key reads as an empty text, so callers need no null check.
        get => Instance.authKey ?? "";
        set => Instance.authKey = value;
    }

    public static string Api_Id
    {
        get => Instance.api_Id ?? "";
        set => Instance.api_Id = value;
    }

    public static Dictionary<int, string> AchievementImgIds
    {
        get
        {
            var settings = Instance;
            // Builds the dictionary while it is empty. Keys 3 and 5 with pictures "a" and "b" give
            // 3 to "a" and 5 to "b". Zip ends with the shorter list, so surplus entries drop out,
            // and a duplicate key makes Add throw.
            if (settings._achievementImgIds.Count == 0)
                foreach (var (key, picture) in settings._achievementImgIdsKeys.Zip(settings._achievementImgIdsValues))
                    settings._achievementImgIds.Add(key, picture);
            return settings._achievementImgIds;
        }
    }

    public static VKSettings From(NetworkSettings network) =>
        new() { _appID = network.AppId, _groupID = network.GroupId };

    public void SetAppID(int id) => _appID = id;

    public void SetWebGLAppID(int id) => _webglAppID = id;

    public void SetGroupID(int id) => _groupID = id;

    public void SetLevelImgIds(string[] pictures) => _levelImgIds = pictures;

    /// <summary>
    /// A dictionary that is not empty takes precedence over the two lists, which are then not read.
    /// </summary>
    public void SetAchievementImgIds(Dictionary<int, string> pictures) => _achievementImgIds = pictures;

    public void SetAchievementImgIdsKeys(List<int> keys) => _achievementImgIdsKeys = keys;

    public void SetAchievementImgIdsValues(List<string> pictures) => _achievementImgIdsValues = pictures;
}
