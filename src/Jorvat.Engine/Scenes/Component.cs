namespace Jorvat.Engine.Scenes;

/// <summary>A piece of behaviour on a scene object. A hook that throws is logged and ends alone.</summary>
public abstract partial class Component : SceneEntity
{
    SceneObject? sceneObject;
    Phase phase;
    bool started;
    bool doomed;
    CancellationTokenSource? lifetime;

    enum Phase
    {
        Draft,
        Creating,
        Created,
        Ended,
    }

    public SceneObject SceneObject =>
        sceneObject ?? throw new InvalidOperationException($"This {GetType().Name} is on no object yet.");

    /// <summary>The component's own switch. Its routines and delayed calls go on while it is off.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (IsAttached && phase == Phase.Created)
                Refresh();
        }
    } = true;

    /// <summary>It is enabled on an active object: between <see cref="OnEnabled"/> and <see cref="OnDisabled"/>.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Cancelled as the component is destroyed, just before <see cref="OnDestroyed"/>.</summary>
    public CancellationToken Lifetime => phase == Phase.Ended ? new(canceled: true) : (lifetime ??= new()).Token;

    internal bool IsAttached => sceneObject is not null;

    /// <summary>Removes this component, not its object, at the end of the frame.</summary>
    public void Destroy()
    {
        doomed = true;
        Stage.DestroyLater(this);
    }

    public sealed override void DestroyNow()
    {
        RunLastHooks();
        Expire();
        sceneObject?.Remove(this);
    }

    public override string ToString() => $"{sceneObject?.Name} ({GetType().Name})";

    /// <summary>Once, at the first moment its object is active in the scene, even if the component is off.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before its first frame or physics step; all of a new scene have been created by then.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnPhysicsStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After all frame hooks, routines, tasks and tweens.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    /// <summary>Only for a component that was created. It and its object still exist during the call.</summary>
    protected virtual void OnDestroyed() { }

    protected virtual void OnFocusChanged(bool focused) { }

    /// <summary>A desktop never pauses: lost focus and a minimised window are no pause.</summary>
    protected virtual void OnPauseChanged(bool paused) { }

    protected virtual void OnQuitting() { }
}
