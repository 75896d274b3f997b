using System.Globalization;

namespace Jorvat.Engine.Hosting;

/// <summary>The one order in which everything happens.</summary>
public static class FrameLoop
{
    static readonly List<Action>[] Systems = [.. Enum.GetValues<FrameStage>().Select(_ => new List<Action>())];
    static readonly FrameContext Context = new();

    /// <summary>Lets a system run at that point of every frame from now on.</summary>
    public static void On(FrameStage stage, Action system) => Systems[(int)stage].Add(system);

    /// <summary>One frame, as long as the host's clock has advanced since the last.</summary>
    public static void Tick() => Inside(RunFrame);

    /// <summary>Runs code as the frame would: in the invariant culture, its awaits coming back to the frame.</summary>
    public static void Inside(Action action)
    {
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
        Time.BeginFrame();
        App.ReadWindow();
        Component.StartNewcomers();
        Run(FrameStage.Network);
        while (Time.TryBeginStep())
            RunPhysicsStep();
        Run(FrameStage.AfterPhysics);

        Run(FrameStage.InterfaceInput);
        Run(FrameStage.ActionInput);
        Component.StartNewcomers();
        Component.RunFrameHooks();
        Routine.ResumeAll(WaitKind.Frame);
        Timers.FireDue();
        Frames.CompleteDue();
        Context.RunPosted();
        Run(FrameStage.Animation);
        Component.StartNewcomers();
        Component.RunLateFrameHooks();

        Run(FrameStage.BeforeDrawing);
        App.Host.Window.Draw();
        Routine.ResumeAll(WaitKind.EndOfFrame);
        Run(FrameStage.EndOfFrame);
        Stage.FinishFrame();
        SettingsStore.SaveIfDue();
    }

    static void RunPhysicsStep()
    {
        Component.StartNewcomers();
        Run(FrameStage.BeforePhysicsStep);
        Component.RunPhysicsStepHooks();
        Run(FrameStage.PhysicsStep);
        Routine.ResumeAll(WaitKind.PhysicsStep);
    }

    static void Run(FrameStage stage)
    {
        var systems = Systems[(int)stage];
        for (int i = 0; i < systems.Count; i++)
            Log.Guard(systems[i]);
    }
}
