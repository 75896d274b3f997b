/*
 * Looks up a line by language and key and plays it through the scene's one registered manager. A
 * request passes the crash filter, the lookup and the clip's own limits before Speak weighs it
 * against the previous line.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

/// <summary>Holds the scene's voice lines and decides which of two may speak.</summary>
public sealed class VoiceManager : Component
{
    public required VoiceLocale[] locales;
    public bool useDelay;
    public float delayBefore;

    static VoiceManager? instance => Sole<VoiceManager>.Instance;

    readonly Dictionary<(Localizer.LocalizationLanguage, VoiceEventKey), VoiceClip> clips = [];
    VoiceClip? previousClip;

    public static bool UseDelay => instance?.useDelay == true;
    public static float DelayBefore => instance?.delayBefore ?? 0;

    public static void Play(VoiceEventKey eventKey)
    {
        // While the own vehicle crashes, other lines are dropped before they count as tries.
        if (BattleController.MyVehicle is { IsCrashing: true } && eventKey != VoiceEventKey.Crashing)
            return;
        var language = (Localizer.LocalizationLanguage)ProfileInfo.languageIndex;
        // The availability check comes last because it counts a try. With a triesLimit of 3,
        // requests 1 and 3 pass and 2 is refused. A line that then loses in Speak has still used
        // its try.
        if (
            instance != null
            && instance.clips.TryGetValue((language, eventKey), out var clip)
            && clip.CheckPlaybackAvailability()
        )
            instance.Speak(clip);
    }

    protected override void OnCreated()
    {
        Sole<VoiceManager>.Instance = this;
        foreach (var locale in locales)
        foreach (var clip in locale.clips)
            clips[(locale.language, clip.eventKey)] = clip;
    }

    void Speak(VoiceClip clip)
    {
        if (previousClip is { IsPlaying: true })
        {
            // A tie goes to the newcomer: 2 cuts off 2, but 3 keeps speaking over 2.
            if (previousClip.priority > clip.priority)
                return;
            previousClip.Stop();
        }
        clip.Play();
        previousClip = clip;
    }
}
