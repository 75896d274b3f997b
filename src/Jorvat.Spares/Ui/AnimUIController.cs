using Jorvat.Game.Data;

namespace Jorvat.Spares.Ui;

/// <summary>Plays short steps that draw attention to a piece of the interface, one after another.</summary>
public sealed class AnimUIController : Component
{
    const float LongestRandomStart = 4;

    public required List<AnimUIComponent> Animations;

    /// <summary>Animation time per frame.</summary>
    public float speedAnimation = 0.02f;
    public bool IsCyclic;
    public bool DontShowIfVip;

    /// <summary>The other controllers of the object rest while this one runs.</summary>
    public bool TurnOffOtherAnimation;
    public bool IsAutomatically;
    public bool RandomStart;

    /// <summary>Seconds before an automatic start.</summary>
    public float CustomStart;

    /// <summary>Runs while the pointer is over the item of its object.</summary>
    public bool OnHover;
    public AnimUIController? RunWithOtherAnimation;
    public SceneObject? ShowWhileActiveThisObject;

    List<IAnimation?> animationLogic = [];
    Routine? routine;
    bool resumes;

    /// <summary>The delays of the start have passed, and it has not been stopped.</summary>
    public bool IsAnimating { get; private set; }

    bool IsBarred => DontShowIfVip && ProfileInfo.IsPlayerVip;

    public void Run()
    {
        if (IsBarred || routine is not null || Animations.Count == 0 || !SceneObject.IsActiveInHierarchy)
            return;
        SwitchOthers(running: false);
        animationLogic = Animations.ConvertAll(Prepare);
        routine = StartRoutine(Sequence());
    }

    public void Stop()
    {
        if (routine is null)
            return;
        animationLogic.ForEach(motion => motion?.Reset());
        routine.Stop();
        routine = null;
        IsAnimating = false;
    }

    protected override void OnStarted()
    {
        if (OnHover && SceneObject.TryGet(out UiItem? item))
        {
            item.HoverOver += Run;
            item.HoverOut += HandOver;
        }
        if (IsAutomatically && ShowWhileActiveThisObject is null)
            Run();
    }

    protected override void OnEnabled()
    {
        if (resumes)
            Run();
    }

    protected override void OnFrame()
    {
        if (RunWithOtherAnimation is { IsAnimating: true })
            Run();
        if (!IsAutomatically || ShowWhileActiveThisObject is not { } watched)
            return;
        if (watched.IsActiveInHierarchy)
            Run();
        else if (routine is not null)
            HandOver();
    }

    // Hiding the object ends the routine; without this the target would stay half moved and never start again.
    protected override void OnDisabled()
    {
        resumes = routine is not null && IsAutomatically;
        Stop();
    }

    static IAnimation? Prepare(AnimUIComponent step)
    {
        var motion = AnimUIComponentFactory.CreateComponent($"{step.Mode}");
        motion?.Init(step);
        return motion;
    }

    void HandOver()
    {
        Stop();
        SwitchOthers(running: true);
    }

    void SwitchOthers(bool running)
    {
        if (!TurnOffOtherAnimation)
            return;
        foreach (var other in SceneObject.GetAll<AnimUIController>().Where(other => other != this))
            if (running)
                other.Run();
            else
                other.Stop();
    }

    IEnumerator Sequence()
    {
        if (IsAutomatically)
            yield return Wait.Seconds((RandomStart ? Rng.Range(0, LongestRandomStart) : 0) + CustomStart);
        IsAnimating = true;
        do
        {
            for (var i = 0; i < Animations.Count; i++)
            {
                yield return Wait.Seconds(Animations[i].DelayBefore);
                for (float time = 0; time < Animations[i].Duration; time += speedAnimation)
                {
                    animationLogic[i]?.Anim(time);
                    yield return Wait.NextFrame;
                }
                animationLogic[i]?.Reset();
                yield return Wait.Seconds(Animations[i].DelayAfter);
            }
        } while (IsCyclic);
        HandOver();
    }
}
