/*
 * Fetches a picture by its link and puts it on the sprite beside the component, going from memory
 * to the file cache to the web. Download picks the source and starts either Fetch or a wait for
 * another component's Fetch. The static cachedSprites links all instances: a null entry is the
 * claim of the one that downloads, and Store replaces it with the picture. A claim must therefore
 * be released when its download fails or is abandoned, and the last instance to go clears the
 * memory cache.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>Shows a picture from the web on its object's sprite. All who ask for one picture share its download.</summary>
public sealed partial class SpriteFromUrl : Component
{
    public string url = "";
    public bool downloadOnAwake;

    /// <summary>A picture larger than <see cref="size"/> is rescaled to exactly that before it is cached.</summary>
    public bool forceResize;
    public IntPair size;
    public WaitingIndicatorBase? waitingIndicator;

    /// <summary>
    /// The texture last put on the target, kept so that OnEnabled can restore it.
    /// </summary>
    Texture? sprite;
    Routine? pending;
    /// <summary>
    /// Set while this component itself downloads; it stays null while it waits for another's
    /// download.
    /// </summary>
    string? claimedHash;

    public static bool IsUrlValid(string url) => WebCall.TryParseAddress(url, out _);

    /// <param name="imageUrl">Empty for the link that the component already has.</param>
    public void Download(string? imageUrl = "")
    {
        if (!string.IsNullOrEmpty(imageUrl))
            url = imageUrl;
        if (url.Length == 0)
            return;
        if (!IsUrlValid(url))
        {
            Log.Error($"SpriteFromUrl: incorrect url!{url}");
            return;
        }
        // The size belongs to the key because the rescaled picture is what gets cached: one link
        // at 64x64 and at 128x128 makes two entries.
        var hash = ComputeStringHash(forceResize ? $"{url}{size.x}x{size.y}" : url);
        if (hash == claimedHash)
            return;
        // An earlier picture that came late would replace this one.
        Abandon();
        InitCache();
        // A key that is missing from memory is looked up on disk, and the result is stored even
        // when it is null. That null marks the download as taken before Fetch starts, so the next
        // component to ask takes the waiting branch.
        if (!cachedSprites.TryGetValue(hash, out var cached))
            cachedSprites[hash] = cached = GetSpriteFromDeviceCache(FileOf(hash));
        else if (cached is null)
        {
            pending = Routine.Start(AwaitOtherDownload(hash));
            return;
        }
        if (cached is not null)
            SetTexture(cached, immediate: false);
        else
            pending = Routine.Start(Fetch(hash));
    }

    public void SetTexture(Texture texture, bool immediate)
    {
        // Without immediate, a target that already shows the texture is left untouched. Without a
        // sprite nothing happens, and the field keeps its value.
        if (SceneObject.Get<Sprite>() is { } target && (immediate || target.Texture != texture))
            target.Texture = sprite = texture;
    }

    public static IEnumerator DownloadImageRoutine(
        string url,
        WaitingIndicatorBase? indicator,
        Action<Texture> callback
    )
    {
        using var call = Manager.GetEngineWebRequestGetTexture(url);
        if (indicator != null)
            indicator.Show();
        yield return call.Send();
        if (indicator != null)
            indicator.Hide();
        // The callback runs for a decoded picture alone; a failure ends in the log, so callers
        // must clean up after the routine has ended.
        if (call.Error is null && Texture.TryDecode(call.Bytes, out var picture))
            callback(picture);
        else
            Log.Error(call.Error ?? $"SpriteFromUrl: there is no picture at {url}");
    }

    protected override void OnCreated()
    {
        if (downloadOnAwake)
            Download();
        instancesCount++;
    }

    protected override void OnEnabled()
    {
        if (sprite is not null)
            SetTexture(sprite, immediate: false);
    }

    protected override void OnDestroyed()
    {
        Abandon();
        if (--instancesCount == 0)
            ClearCache();
    }

    IEnumerator Fetch(string hash)
    {
        claimedHash = hash;
        yield return DownloadImageRoutine(
            url,
            waitingIndicator,
            picture =>
            {
                // The key is gone if the cache was cleared meanwhile, and then the late picture is
                // dropped.
                if (!cachedSprites.ContainsKey(hash) || SceneObject.Get<Sprite>() is null)
                    return;
                // Scaling comes before Store, so that memory and file both hold the size that the
                // hash names.
                if (forceResize)
                    picture.ScaleDownTexture(size.x, size.y);
                Store(hash, picture);
                SetTexture(picture, immediate: true);
            }
        );
        // Does not undo a success: the entry holds a picture by now, so just the claim is
        // forgotten. After a failure the null entry goes, which also ends the wait of the others.
        ReleaseClaim();
    }

    IEnumerator AwaitOtherDownload(string hash) =>
        WaitForCachedSprite(hash, picture => SetTexture(picture, immediate: true));

    void Abandon()
    {
        pending?.Stop();
        // A stopped routine no longer reaches its own Hide. This must precede ReleaseClaim, which
        // clears the hash tested here.
        if (claimedHash is not null && waitingIndicator != null)
            waitingIndicator.Hide();
        ReleaseClaim();
    }

    /// <summary>A download that brought nothing must not stay "in progress", or nobody could try it again.</summary>
    void ReleaseClaim()
    {
        if (claimedHash is not null && cachedSprites.GetValueOrDefault(claimedHash) is null)
            cachedSprites.Remove(claimedHash);
        claimedHash = null;
    }
}
