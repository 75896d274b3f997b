/*
 * Moves a component through its phases from Draft to Ended and calls the matching hooks. Refresh
 * creates it once its object is active and keeps IsRunning in step with the switches. The first
 * time it runs, SetRunning queues it, and StartNewcomers later starts it and offers it to the
 * per-frame hook lists. Expire ends it. Hooks go through Run, so one that throws is logged and the
 * transition continues.
 */
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Scenes;

public abstract partial class Component
{
    static readonly Queue<Component> AwaitingStart = [];
    static readonly HookList PhysicsStepHooks = new(nameof(OnPhysicsStep), static c => c.OnPhysicsStep());
    static readonly HookList FrameHooks = new(nameof(OnFrame), static c => c.OnFrame());
    static readonly HookList LateFrameHooks = new(nameof(OnLateFrame), static c => c.OnLateFrame());

    internal static void StartNewcomers()
    {
        // Drains the queue until it is empty, so components queued by an OnStarted are started in
        // this same call.
        while (AwaitingStart.TryDequeue(out var component))
        {
            // One that was switched off is dropped here but queued again when next enabled. Off
            // and on before its start queues it twice; started discards the second entry.
            if (component.started || !component.IsRunning || component.doomed || component.SceneObject.IsDoomed)
                continue;
            component.started = true;
            component.Run(static c => c.OnStarted());
            PhysicsStepHooks.Offer(component);
            FrameHooks.Offer(component);
            LateFrameHooks.Offer(component);
        }
    }

    internal static void RunPhysicsStepHooks() => PhysicsStepHooks.Run();

    internal static void RunFrameHooks() => FrameHooks.Run();

    internal static void RunLateFrameHooks() => LateFrameHooks.Run();

    internal static void AnnounceFocus(bool focused) => Announce(c => c.OnFocusChanged(focused));

    internal static void AnnouncePause(bool paused) => Announce(c => c.OnPauseChanged(paused));

    internal static void AnnounceQuitting() => Announce(c => c.OnQuitting());

    internal void AttachTo(SceneObject owner)
    {
        if (IsAttached)
            throw new InvalidOperationException($"{this} cannot also be on '{owner.Path}'.");
        sceneObject = owner;
    }

    /// <summary>Runs the hooks that are due after a switch of the component or its object.</summary>
    internal void Refresh()
    {
        if (!SceneObject.IsActiveInHierarchy)
            StopAllRoutines();
        else if (phase == Phase.Draft)
        {
            // Set before the hook, so a Refresh from within OnCreated neither creates the
            // component twice nor enables it early.
            phase = Phase.Creating;
            Run(static c => c.OnCreated());
            // OnCreated may have ended the component; Ended must not be overwritten.
            if (phase == Phase.Creating)
                phase = Phase.Created;
        }
        SetRunning(phase == Phase.Created && Enabled && SceneObject.IsActiveInHierarchy);
    }

    internal void RunLastHooks()
    {
        // A draft never had OnCreated, so it gets no OnDestroyed; nor does a second call, which
        // finds Ended.
        var wasCreated = phase is Phase.Creating or Phase.Created;
        phase = Phase.Ended;
        SetRunning(false);
        Run(static c => c.lifetime?.Cancel());
        if (wasCreated)
            Run(static c => c.OnDestroyed());
    }

    internal void Expire()
    {
        if (IsDestroyed)
            return;
        RunLastHooks();
        IsDestroyed = true;
        StopAllRoutines();
    }

    internal void Run(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception failure)
        {
            Log.Unhandled(failure, this);
        }
    }

    static void Announce(Action<Component> hook)
    {
        // Tests the phase, not IsRunning, so being disabled does not exclude a component.
        foreach (var component in Stage.FindAll<Component>())
            if (component.phase == Phase.Created)
                component.Run(hook);
    }

    void SetRunning(bool running)
    {
        if (running == IsRunning)
            return;
        // Changed before the hook, so a nested call with the same value returns at once.
        IsRunning = running;
        if (running && !started)
            AwaitingStart.Enqueue(this);
        Run(running ? static c => c.OnEnabled() : static c => c.OnDisabled());
    }
}
