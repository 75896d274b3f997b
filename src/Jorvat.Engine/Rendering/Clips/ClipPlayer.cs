using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>Plays one clip at a time on its object. A clip that ends or is stopped leaves its pose and is rewound.</summary>
public sealed class ClipPlayer : Component
{
    readonly List<ClipState> states = [];
    ClipState? playing;
    ClipState? fading;
    float fadeLength;
    float fadeTime;

    /// <summary>The first clip that was added: the one that plays when no name is given.</summary>
    public MotionClip? Clip
    {
        get => State?.Clip;
        init
        {
            if (value is not null)
                Add(value);
        }
    }

    /// <summary>The state of <see cref="Clip"/>.</summary>
    public ClipState? State => states.Count > 0 ? states[0] : null;

    public bool IsPlaying => playing is not null;

    public ClipState? this[string name] => states.Find(state => state.Clip.Name == name);

    public void Add(MotionClip clip) => states.Add(new ClipState(clip));

    public bool IsPlayingClip(string name) => playing?.Clip.Name == name;

    /// <summary>Plays from the state's present time.</summary>
    public void Play() => SwitchTo(State, 0);

    public void CrossFade(string name, float seconds) => SwitchTo(this[name], seconds);

    public void Stop()
    {
        (playing, fading) = (null, null);
        Rewind();
    }

    public void Rewind() => states.ForEach(static state => state.Time = 0);

    protected override void OnDisabled() => Stop();

    protected override void OnLateFrame()
    {
        if (playing is null)
            return;
        fadeTime += Time.Delta;
        var weight = fadeTime < fadeLength ? fadeTime / fadeLength : 1;
        if (weight < 1 && fading is not null)
        {
            fading.Advance(Time.Delta);
            fading.Clip.Apply(SceneObject, fading.Time);
        }
        else
            EndFade();

        var state = playing;
        var ended = state.Advance(Time.Delta);
        state.Clip.Apply(SceneObject, state.Time, ended ? 1 : weight);
        if (ended)
            Stop();
    }

    void SwitchTo(ClipState? state, float seconds)
    {
        if (state is null || state == playing)
            return;
        EndFade();
        fading = playing;
        playing = state;
        fadeLength = seconds;
        fadeTime = 0;
    }

    void EndFade()
    {
        fading?.Time = 0;
        fading = null;
    }
}
