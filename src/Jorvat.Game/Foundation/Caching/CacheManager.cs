namespace Jorvat.Game.Foundation;

/// <summary>Blocks of bytes that are kept in the settings store until they expire by the device's clock.</summary>
public static class CacheManager
{
    public const int DEFAULT_STORAGE_DURATION = 24;
    public const string EXPIRATION_DATA_KEY = "expirationData";

    static double Now => Math.Floor((Time.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    /// <param name="storageDuration">In hours.</param>
    public static void Add(string key, byte[] data, int storageDuration = DEFAULT_STORAGE_DURATION)
    {
        if (SettingsStore.Has(key))
        {
            Log.Error(
                $"CacheManager tries to overwrite existing SettingsStore key \"{key}\"! You may have to fix duplicate keys, or CacheManager.Check() key before adding!"
            );
            return;
        }
        SettingsStore.SetText(key, Convert.ToBase64String(data));
        var index = ReadIndex();
        index[key] = Now + (double)storageDuration * TimeSpan.SecondsPerHour;
        WriteIndex(index);
    }

    /// <summary>Does not look at the expiry: call <see cref="Check"/> first.</summary>
    public static byte[] Get(string key) => Convert.FromBase64String(SettingsStore.GetText(key));

    /// <summary>True while the block is valid. An expired one is removed; a key that is not the cache's is left alone.</summary>
    public static bool Check(string key)
    {
        if (!ReadIndex().TryGetValue(key, out var expiry))
            return false;
        if (expiry > Now)
            return true;
        Delete(key);
        return false;
    }

    public static void Delete(string key)
    {
        SettingsStore.Delete(key);
        var index = ReadIndex();
        index.Remove(key);
        WriteIndex(index);
    }

    public static void ClearOutdatedCache()
    {
        foreach (var key in ReadIndex().Keys)
            Check(key);
    }

    static Dictionary<string, double> ReadIndex()
    {
        if (!SettingsStore.Has(EXPIRATION_DATA_KEY))
            return [];
        var index = new JsonPrefs(SettingsStore.GetText(EXPIRATION_DATA_KEY));
        return index.ChildKeys().ToDictionary(key => key, key => index.ValueDouble(key));
    }

    static void WriteIndex(Dictionary<string, double> index)
    {
        SettingsStore.SetText(EXPIRATION_DATA_KEY, index.ToJsonString());
        SettingsStore.Save();
    }
}
