using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Game.Backend;

public sealed partial class SpriteFromUrl
{
    const float WaitInterval = 0.5f;

    /// <summary>By the hash of link and size. A key without a picture is being downloaded.</summary>
    static readonly Dictionary<string, Texture?> cachedSprites = [];
    static int instancesCount;
    static string? deviceCachePath;

    public static string ComputeStringHash(string text) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static void InitCache() =>
        deviceCachePath ??= Directory.CreateDirectory(Path.Combine(App.CacheFolder, "images")).FullName;

    /// <summary>Drops the pictures in memory; their files stay.</summary>
    public static void ClearCache()
    {
        foreach (var picture in cachedSprites.Values)
            picture?.Destroy();
        cachedSprites.Clear();
        deviceCachePath = null;
        Resources.ReleaseUnused().Forget();
    }

    /// <summary>Null when the file is missing or damaged.</summary>
    public static Texture? GetSpriteFromDeviceCache(string path) =>
        File.Exists(path) && Texture.TryDecode(File.ReadAllBytes(path), out var picture) ? picture : null;

    /// <summary>Ends without a call when the download it waits for is given up.</summary>
    public static IEnumerator WaitForCachedSprite(string hash, Action<Texture> callback)
    {
        Texture? picture;
        while (cachedSprites.TryGetValue(hash, out picture) && picture is null)
            yield return Wait.Seconds(WaitInterval);
        if (picture is not null)
            callback(picture);
    }

    static string FileOf(string hash) => Path.Combine(deviceCachePath!, $"{hash}.png");

    static void Store(string hash, Texture picture)
    {
        cachedSprites[hash] = picture;
        try
        {
            File.WriteAllBytes(FileOf(hash), picture.ToPng());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A downloaded picture cannot be kept for the next run. {error.Message}");
        }
    }
}
