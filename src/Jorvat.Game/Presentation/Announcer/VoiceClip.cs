using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Presentation;

/// <summary>One line of the announcer, with the limits that keep it from being heard too often.</summary>
public sealed class VoiceClip
{
    public const float DEFAULT_VOICE_VOLUME_RATIO = 2;

    public required VoiceEventKey eventKey;
    public required AudioClip[] variantSounds;
    public float intervalLimitSeconds;

    /// <summary>Of every run of this many requests, the first and the last are spoken.</summary>
    public int triesLimit;
    public float priority;

    float lastPlayedTime;
    int tries;
    AudioClip? currentSound;

    public bool IsPlaying => AudioDispatcher.IsPlaying(currentSound);

    /// <summary>Counts as a try once the interval is over.</summary>
    public bool CheckPlaybackAvailability()
    {
        if (Time.Now < lastPlayedTime + intervalLimitSeconds)
            return false;
        if (++tries < triesLimit)
            return tries == 1;
        tries = 0;
        return true;
    }

    public void Play()
    {
        currentSound = variantSounds.GetRandomItemOrDefault();
        if (GameData.IsHangarScene)
            AudioDispatcher.PlayClip(currentSound);
        else if (BattleCamera.Instance is { SceneObject: var camera })
            AudioDispatcher.PlayClipAtPosition(
                currentSound,
                DEFAULT_VOICE_VOLUME_RATIO,
                AudioDispatcherEntity.Channel.Voice,
                camera
            );
        else
            return;
        lastPlayedTime = Time.Now;
    }

    public void Stop() => AudioDispatcher.Stop(currentSound);
}
