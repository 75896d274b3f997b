/*
 * Gives animations a common life cycle. Init lets the subclass record its initial state once, Play
 * runs the subclass's Animate as a routine, and Stop ends it. Enabling the object puts the initial
 * state back and does not resume what disabling has stopped.
 */
namespace Jorvat.Game.Ui;

/// <summary>An animation that an object carries and that other components start and stop.</summary>
public abstract class TweenBase : Component
{
    public bool restartIfInProgress;
    public bool setToInitialStateAtStop = true;

    Routine? running;
    bool isInited;

    public bool IsTweenInProgress => running is { IsRunning: true };

    public void Init()
    {
        if (isInited)
            return;
        OnInit();
        isInited = true;
    }

    public virtual void Play()
    {
        // The request is dropped without a word if any of these holds, so callers cannot count on
        // a tween running after Play.
        if (
            !SceneObject.IsActiveInHierarchy
            || !isInited
            || !IsParametersValid()
            || (IsTweenInProgress && !restartIfInProgress)
        )
            return;
        // Also puts the initial state back if so set, so a restart does not begin from a
        // half-finished pose.
        Stop();
        running = StartRoutine(Run());
    }

    public virtual void Stop()
    {
        running?.Stop();
        if (setToInitialStateAtStop)
            SetToInitialState();
    }

    public void SetToInitialState()
    {
        if (isInited)
            OnSetToInitialState();
    }

    public void SetActiveAnimation(bool en)
    {
        if (en)
            Play();
        else
            Stop();
    }

    protected abstract void OnInit();

    protected abstract void OnSetToInitialState();

    protected abstract IEnumerator Animate();

    protected abstract bool IsParametersValid();

    protected override void OnCreated() => Init();

    protected override void OnEnabled() => SetToInitialState();

    protected override void OnDisabled() => Stop();

    IEnumerator Run()
    {
        // Stepped by hand so that the reset can follow the last step. An Animate without an end
        // never gets there and relies on Stop for its reset.
        for (var steps = Animate(); steps.MoveNext(); )
            yield return steps.Current;
        if (setToInitialStateAtStop)
            OnSetToInitialState();
    }
}
