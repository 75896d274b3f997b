/*
 * Manages the list of sources known to the dispatcher: pooled ones, ones attached to an object and
 * ones linked from outside. FindFreeInsert reuses a free source of the same channel or makes
 * another, so the pool grows under load, and SourcesCleaning shrinks it again. Attached and linked
 * entries are never free, but they do follow the volume setting. linkedAudioSourceCount has to
 * change together with the linked entries, because it raises the size at which cleaning stops.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Channel = Jorvat.Game.Presentation.AudioDispatcherEntity.Channel;

namespace Jorvat.Game.Presentation;

public sealed partial class AudioDispatcher
{
    public const int AUDIO_SOURCE_AMOUNT = 5;
    public const float SOURCES_CLEANING_INTERVAL = 10;

    /// <summary>Degrees: a sound from the side reaches both ears almost alike.</summary>
    public const float Spread = 179;

    readonly List<AudioDispatcherEntity> audioSourceElements = [];
    /// <summary>
    /// Holds the next id to give out, shared by pooled, attached and linked sources.
    /// </summary>
    int lastInsertId;
    int linkedAudioSourceCount;

    public static int getID() => instance == null ? 0 : instance.lastInsertId++;

    /// <summary>A source that belongs to that object for good, and follows the volume setting.</summary>
    public static AudioSource? CreateAudioSource(SceneObject targetObject, Channel channel = Channel.Master) =>
        instance?.Create(targetObject, getID(), channel, attached: true).Source;

    public static void LinkAudioSource(AudioSourceLink link)
    {
        // The id decides whether a link is already listed, so a link needs its own id before it
        // comes here.
        if (instance == null || instance.audioSourceElements.Exists(entry => entry.id == link.id))
            return;
        link.Source.Volume = Settings.SoundVolume;
        instance.audioSourceElements.Add(link);
        instance.linkedAudioSourceCount++;
    }

    public static void UnlinkAudioSource(AudioSourceLink link)
    {
        // The count falls only if the link was really in the list, so a link that was never
        // accepted does not upset it.
        if (instance != null && instance.audioSourceElements.Remove(link))
            instance.linkedAudioSourceCount--;
    }

    AudioDispatcherEntity FindFreeInsert(Channel channel)
    {
        foreach (var entry in audioSourceElements)
            if (entry.channel == channel && entry.IsFree)
                return entry;
        return CreatePooled(channel);
    }

    AudioSourceClip CreatePooled(Channel channel)
    {
        var id = lastInsertId++;
        return Create(SceneObject.Create($"AudioSource_{id} ({channel})", SceneObject), id, channel, attached: false);
    }

    AudioSourceClip Create(SceneObject holder, int id, Channel channel, bool attached)
    {
        // Crash is spatial everywhere, Master only outside the hangar; Voice and SpatialBlendOff
        // are always flat.
        var isSpatial = channel == Channel.Crash || channel == Channel.Master && !GameData.IsHangarScene;
        var entry = holder.Add(
            new AudioSourceClip
            {
                id = id,
                channel = channel,
                IsAttachedToSpecificObject = attached,
            }
        );
        entry.Source = holder.Add(
            new AudioSource
            {
                MaxDistance = MAX_DISTANCE,
                Spread = Spread,
                SpatialBlend = isSpatial ? 1 : 0,
            }
        );
        // Added after the source, because AudioObstacleCutoff requires an AudioSource on its
        // object as soon as it is created.
        if (isSpatial && !attached && Settings.GraphicsLevel > 1)
            holder.Add(new AudioObstacleCutoff());
        audioSourceElements.Add(entry);
        return entry;
    }

    void SetAudioSourcesVolume()
    {
        foreach (var entry in audioSourceElements)
            if (entry.Source != null)
                entry.Source.Volume = Settings.SoundVolume;
    }

    IEnumerator SourcesCleaning()
    {
        while (true)
        {
            DropIdleSources();
            yield return Wait.Seconds(SOURCES_CLEANING_INTERVAL);
        }
    }

    void DropIdleSources()
    {
        // With 2 linked sources the list may keep 7 entries.
        var kept = linkedAudioSourceCount + AUDIO_SOURCE_AMOUNT;
        // Walks backwards so that RemoveAt does not shift entries still to be visited; the newest
        // go first.
        for (var i = audioSourceElements.Count - 1; i >= 0 && audioSourceElements.Count > kept; i--)
        {
            var entry = audioSourceElements[i];
            // A pooled entry whose source is gone is dropped at once, and its object is not
            // destroyed again. Others must be free and unplayed for 20 seconds.
            var isLost = entry.Source == null && !entry.IsAttachedToSpecificObject;
            if (!isLost && (!entry.IsFree || entry.IsPlayedRecently))
                continue;
            audioSourceElements.RemoveAt(i);
            if (!isLost)
                entry.SceneObject.Destroy();
        }
    }
}
