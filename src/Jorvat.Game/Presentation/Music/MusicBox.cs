/*
 * Keeps one persistent box whose coroutine swaps the clip of a single looping source. A scene
 * change reads the map's list and starts the coroutine, which sets a clip but makes no sound by
 * itself. Sound begins in Play, called directly or through Volume, and the static isPlayed
 * remembers that music is wanted, so the coroutine calls Play after each swap only while it is
 * set. Stop clears it and ends the coroutine.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>Plays a random track of the scene's list, and another each time one has run its length. It outlives scenes.</summary>
public sealed class MusicBox : Component
{
    /// <summary>The names of the tracks for each scene. One without any is quiet.</summary>
    public required IReadOnlyDictionary<GameManager.MapId, string[]> Tracks { get; init; }

    /// <summary>
    /// Becomes true only once a clip was found, so a Play that failed for want of a track tries
    /// again next time.
    /// </summary>
    static bool isPlayed;

    /// <summary>The last value of a slider. The hangar's setting knows nothing of the one in battle.</summary>
    static float? chosenVolume;

    AudioSource audioSource = null!;
    string[]? currentSceneMusic;
    Routine? musicRoutine;

    public static MusicBox? Instance => Sole<MusicBox>.Instance;

    /// <summary>Zero switches the music off; any other value switches it on.</summary>
    public static float Volume
    {
        get => Instance?.audioSource.Volume ?? 0;
        set
        {
            // Stored before any box is looked for, so a volume chosen while there is none still
            // counts at the next Play.
            chosenVolume = value;
            if (MathF.Abs(value) < 1e-6f)
                Stop();
            else
            {
                Play();
                // Play returns early when the source already sounds, so the volume has to be set
                // here as well.
                Instance?.audioSource.Volume = value;
            }
        }
    }

    public static void Play()
    {
        if (Instance is not { audioSource: var source } box)
            return;
        // The short circuit starts the coroutine only when music was off; otherwise a running one
        // would be cut short and a new track drawn.
        isPlayed = isPlayed || box.StartMusicRoutine();
        if (!isPlayed || source.IsPlaying)
            return;
        source.Volume = chosenVolume ?? Settings.MusicVolume;
        source.Play();
    }

    public static void Stop()
    {
        if (Instance is not { audioSource: var source } box)
            return;
        if (isPlayed)
            box.musicRoutine?.Stop();
        // With this cleared, the next Play goes through StartMusicRoutine and draws a new track.
        isPlayed = false;
        if (source.IsPlaying)
            source.Clip = null;
    }

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            DT.LogWarning("A second instance of MusicBox is deleted in scene {0}", Stage.SceneName);
            SceneObject.Destroy();
            return;
        }
        Sole<MusicBox>.Instance = this;
        SceneObject.IsPersistent = true;
        audioSource = SceneObject.GetOrAdd<AudioSource>();
        audioSource.Loop = true;
        Stage.SceneChanged += LoadMusic;
    }

    /// <summary>
    /// Removing a handler that was never added does nothing, so a box turned away in OnCreated does
    /// not disturb the first one's subscription.
    /// </summary>
    protected override void OnDestroyed() => Stage.SceneChanged -= LoadMusic;

    void LoadMusic(string previousScene, string scene)
    {
        if (scene == Loading.SceneName)
            return;
        currentSceneMusic = Tracks.GetValueOrDefault(GameManager.CurrentMap);
        // The pattern fails for both a missing list and an empty one.
        if (currentSceneMusic is [_, ..])
            StartMusicRoutine();
    }

    bool StartMusicRoutine()
    {
        musicRoutine?.Stop();
        audioSource.Clip = GetRandomClip();
        if (audioSource.Clip is null)
            return false;
        musicRoutine = StartRoutine(MusicRoutine());
        return true;
    }

    IEnumerator MusicRoutine()
    {
        while (audioSource.Clip is { Length: var length })
        {
            // Drawn before the wait, so loading does not fall on the moment of the swap. A
            // 180-second clip gives way after 180 seconds; a null draw becomes the clip and ends
            // the loop.
            var next = GetRandomClip();
            yield return Wait.Seconds(length);
            audioSource.Clip = next;
            if (isPlayed)
                Play();
        }
    }

    AudioClip? GetRandomClip()
    {
        if (currentSceneMusic?.GetRandomItemOrDefault() is not { } name)
            return null;
        if (name.Length == 0)
        {
            DT.LogError("Empty track for scene {0}", GameManager.CurrentMap);
            return null;
        }
        var track = Resources.Load<AudioClip>($"{GameManager.CurrentResourcesFolder}/Music/{name}");
        if (track is null)
            DT.LogError("Cant find track {0} in resources!", name);
        return track;
    }
}
