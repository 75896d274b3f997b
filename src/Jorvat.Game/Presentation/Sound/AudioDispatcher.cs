/*
 * Plays a clip by taking a pooled source, placing it, filling it and starting it. The
 * PlayClipAtPosition overloads lead to the one with volume, channel and position, which drops null
 * clips, calls without a dispatcher and sounds out of earshot before it calls Start. PlayClip goes
 * to Start without the distance test and notes the frame. Stop and IsPlaying search the source
 * list by clip, so they reach attached and linked sources too.
 */
using Jorvat.Game.Ui;
using Channel = Jorvat.Game.Presentation.AudioDispatcherEntity.Channel;

namespace Jorvat.Game.Presentation;

/// <summary>The scene's player of short sounds. Between scenes, when there is none, requests are dropped.</summary>
public sealed partial class AudioDispatcher : Component
{
    /// <summary>
    /// Serves both as the limit for accepting a request and as the range given to each source that
    /// is made here.
    /// </summary>
    public const float MAX_DISTANCE = 65;

    static AudioDispatcher? instance => Sole<AudioDispatcher>.Instance;

    public static float MaxDistance => MAX_DISTANCE;

    /// <summary>The frame in which a sound was last started without a position.</summary>
    public static int LastPlainFrame { get; private set; } = -1;

    public static void PlayClip(AudioClip? clip)
    {
        if (clip is null || instance == null)
            return;
        // It comes home from any earlier parent, which could be switched off or destroyed in mid-sound.
        instance.Start(clip, Settings.SoundVolume, Channel.Master, instance.SceneObject.Position, instance.SceneObject);
        // Noted only when a sound was really started; ClickSound compares it with the current
        // frame to avoid adding a second click.
        LastPlainFrame = Time.FrameCount;
    }

    /// <summary>The only form whose volume is not scaled by the player's setting.</summary>
    public static void PlayClipAtPosition(
        AudioClip? clip,
        float volume,
        Channel channel,
        Vector3 position,
        SceneObject? parent = null
    )
    {
        // Distance is tested here once, before a source is taken, so a distant request does not
        // make the pool grow.
        if (clip is not null && instance != null && IsWithinEarshot(position))
            instance.Start(clip, volume, channel, position, parent);
    }

    public static void PlayClipAtPosition(AudioClip? clip, SceneObject? parent) => PlayClipAtPosition(clip, 1, parent);

    public static void PlayClipAtPosition(AudioClip? clip, float volume, SceneObject? parent) =>
        PlayClipAtPosition(clip, volume, Channel.Master, parent);

    public static void PlayClipAtPosition(AudioClip? clip, Vector3 position, SceneObject? parent = null) =>
        PlayClipAtPosition(clip, position, 1, parent);

    /// <summary>
    /// Here the volume is a share of the player's setting: 0.8 at a setting of 0.5 plays at 0.4.
    /// </summary>
    public static void PlayClipAtPosition(
        AudioClip? clip,
        Vector3 position,
        float volume,
        SceneObject? parent = null
    ) => PlayClipAtPosition(clip, Settings.SoundVolume * volume, Channel.Master, position, parent);

    public static void PlayClipAtPosition(AudioClip? clip, float volume, Channel channel, SceneObject? parent)
    {
        // The parent supplies the position, so without one nothing is played.
        if (parent != null)
            PlayClipAtPosition(clip, Settings.SoundVolume * volume, channel, parent.Position, parent);
    }

    public static void Stop(AudioClip? clip)
    {
        foreach (var entry in instance?.audioSourceElements ?? [])
            if (entry.Plays(clip))
                entry.Source.Stop();
    }

    /// <summary>
    /// Comparing with true turns the null of a missing dispatcher into false.
    /// </summary>
    public static bool IsPlaying(AudioClip? clip) =>
        instance?.audioSourceElements.Exists(entry => entry.Plays(clip)) == true;

    protected override void OnCreated()
    {
        Sole<AudioDispatcher>.Instance = this;
        this.Listen(EventId.SettingsSubmited, SetAudioSourcesVolume);
        this.Listen(EventId.BattleSettingsSubmited, SetAudioSourcesVolume);
        for (var i = 0; i < AUDIO_SOURCE_AMOUNT; i++)
            CreatePooled(Channel.Master);
        // Runs after the pool is filled, so the new sources get the setting too.
        SetAudioSourcesVolume();
    }

    protected override void OnStarted() => StartRoutine(SourcesCleaning());

    protected override void OnDestroyed() => audioSourceElements.Clear();

    /// <summary>
    /// The limit itself still counts as near, and without a main camera every position does.
    /// </summary>
    static bool IsWithinEarshot(Vector3 position) =>
        Camera.Main is not { } camera || Vector3.Distance(camera.SceneObject.Position, position) <= MAX_DISTANCE;

    void Start(AudioClip clip, float volume, Channel channel, Vector3 position, SceneObject? parent)
    {
        var entry = FindFreeInsert(channel);
        entry.SceneObject.SetParent(parent != null ? parent : null);
        // Set after the parent, so that the change of parent cannot shift the sound.
        entry.SceneObject.Position = position;
        entry.Source.Clip = clip;
        entry.Source.Volume = volume;
        // Goes through the entry and not straight to its source, because the entry also records
        // the time that protects it from cleaning for 20 seconds.
        entry.Play();
    }
}
