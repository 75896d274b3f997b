/*
 * Drives a frame from the host's Tick through input, physics, game code, drawing and cleanup.
 * Inside wraps that work, and App.Stop uses it too, so both run with the same synchronization
 * context. RunFrame may run no physics step or several, depending on Time.TryBeginStep. Later
 * stages see what earlier ones changed, so moving a call changes what game code observes.
 */
using System.Globalization;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Scenes;
using Jorvat.Engine.Storage;

namespace Jorvat.Engine.Running;

/// <summary>The one order in which everything happens.</summary>
public static class FrameLoop
{
    static readonly FrameContext Context = new();

    /// <summary>One frame, as long as the host's clock has advanced since the last.</summary>
    public static void Tick() => Inside(RunFrame);

    /// <summary>Runs code as the frame would: in the invariant culture, its awaits coming back to the frame.</summary>
    public static void Inside(Action action)
    {
        // Kept and put back even when the action throws, so nested calls and the host's own
        // context survive.
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Context);
        if (!ReferenceEquals(CultureInfo.CurrentCulture, CultureInfo.InvariantCulture))
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            action();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    static void RunFrame()
    {
        if (Time.HasSlept)
            App.AnnounceSleep();
        Time.BeginFrame();
        App.ReadWindow();
        Component.StartNewcomers();
        FrameSystems.Run(FrameStage.Network);
        while (Time.TryBeginStep())
            RunPhysicsStep();
        FrameSystems.Run(FrameStage.AfterPhysics);

        FrameSystems.Run(FrameStage.InterfaceInput);
        FrameSystems.Run(FrameStage.ActionInput);
        // Repeated before each group of hooks, so components made by the stages in between get
        // OnStarted before their first hook.
        Component.StartNewcomers();
        Component.RunFrameHooks();
        Routine.ResumeAll(WaitKind.Frame);
        Timers.FireDue();
        Frames.CompleteDue();
        // Follows CompleteDue, so continuations posted by the tasks it completes still run in this
        // frame.
        Context.RunPosted();
        FrameSystems.Run(FrameStage.Animation);
        Component.StartNewcomers();
        Component.RunLateFrameHooks();

        FrameSystems.Run(FrameStage.BeforeDrawing);
        HostServices.Current.Window.Draw();
        Routine.ResumeAll(WaitKind.EndOfFrame);
        FrameSystems.Run(FrameStage.EndOfFrame);
        Stage.FinishFrame();
        SettingsStore.SaveIfDue();
    }

    static void RunPhysicsStep()
    {
        Component.StartNewcomers();
        FrameSystems.Run(FrameStage.BeforePhysicsStep);
        Component.RunPhysicsStepHooks();
        FrameSystems.Run(FrameStage.PhysicsStep);
        Routine.ResumeAll(WaitKind.PhysicsStep);
    }
}
