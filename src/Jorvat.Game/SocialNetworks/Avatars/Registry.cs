/*
 * Loads avatar pictures into a grid of slots and answers callers through callbacks. GetAvatar
 * looks for a slot with the same platform and uid; failing that, it reserves the next one and
 * schedules a DownloadTask. When the task reports to OnAvatarLoaded, a good picture is pasted into
 * the atlas, and Notify then empties the slot's queue of subscribers. A record's position in
 * atlasIndex equals its slot index, so the list must keep its order.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Fetches players' pictures from their social networks, and keeps them in one atlas until the game ends.</summary>
public sealed class Registry : Component
{
    public const int AvatarSize = 50;
    public const int AtlasSize = 1152;
    /// <summary>
    /// Whole slots only: 1152 / 50 gives 23 a side, so 529 slots, with 2 pixels left over in each
    /// direction.
    /// </summary>
    public const int SlotsPerSide = AtlasSize / AvatarSize;

    const int ParallelDownloads = 20;

    static Registry? instance;

    readonly Texture atlas = new(AtlasSize, AtlasSize);
    readonly List<RegistryRecord> atlasIndex;
    int usedSlots;

    public Registry() =>
        atlasIndex = [.. Enumerable.Range(0, SlotsPerSide * SlotsPerSide).Select(i => new RegistryRecord(this, i))];

    public static Registry Instance => instance ? instance : SceneObject.Create("AvatarsRegistry").Add<Registry>();

    public SpriteAtlas Collection => field ??= new(atlas, atlasIndex.Select(slot => slot.Frame));

    Sheduler.TasksSheduler Downloads =>
        field ??=
            SceneObject.Get<Sheduler.TasksSheduler>()
            ?? SceneObject.Add(new Sheduler.TasksSheduler { maxParallelTasks = ParallelDownloads });

    /// <summary>Calls back at once when the picture is there already, or the atlas is full.</summary>
    public void GetAvatar(SocialPlatform platform, string uid, Action<bool, IAvatarRecord?> callback)
    {
        if (FindAvatar(platform, uid) is >= 0 and var known)
        {
            if (atlasIndex[known].loaded)
                callback(true, atlasIndex[known].GetAvatarRecord());
            else
                atlasIndex[known].subscribers.Enqueue(callback);
        }
        else if (FindFreePlace() is >= 0 and var free)
        {
            var slot = atlasIndex[free];
            // The key is set before the download starts, so a second request for the same player
            // finds this slot and joins its queue instead of taking another.
            slot.platform = platform;
            slot.uid = uid;
            slot.subscribers.Enqueue(callback);
            Downloads.Shedule(new DownloadTask(slot, OnAvatarLoaded));
        }
        else
        {
            Log.Warning("Avatars atlas overload");
            callback(false, null);
        }
    }

    /// <summary>The slot's index, or -1.</summary>
    public int FindAvatar(SocialPlatform platform, string uid) =>
        atlasIndex.FindIndex(slot => slot.platform == platform && slot.uid == uid);

    /// <summary>Takes the next slot, which is never given back; -1 when all are taken.</summary>
    public int FindFreePlace() => usedSlots < atlasIndex.Count ? usedSlots++ : -1;

    public void OnAvatarLoaded(DownloadTask task, Texture? picture)
    {
        var slot = atlasIndex[task.Index];
        if (picture is not null && !MiscTools.isErrorImage(picture))
        {
            Paste(picture, slot);
            slot.loaded = true;
        }
        Notify(task, slot.loaded);
    }

    public void Notify(DownloadTask task, bool success)
    {
        var slot = atlasIndex[task.Index];
        if (!success)
        {
            // A failed slot loses its key before the callbacks run. Otherwise a subscriber that
            // asks again from its callback would join the very queue being emptied; this way it
            // takes a new slot, and the failed one stays spent.
            slot.platform = SocialPlatform.Undefined;
            slot.uid = null;
        }
        while (slot.subscribers.TryDequeue(out var subscriber))
            Log.Guard(() => subscriber(success, task.Record), this);
    }

    protected override void OnCreated() => this.BecomeSole(ref instance);

    void Paste(Texture picture, RegistryRecord slot)
    {
        // The picture itself is resized, so that the loop copies exactly one slot's pixels. Alpha
        // is forced to 1, which makes transparent parts opaque.
        picture.Resize(AvatarSize, AvatarSize);
        for (var y = 0; y < AvatarSize; y++)
        for (var x = 0; x < AvatarSize; x++)
            atlas[slot.Left + x, slot.Top + y] = picture[x, y] with { A = 1 };
    }
}
