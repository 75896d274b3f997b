namespace Jorvat.Engine.Hosting;

/// <summary>The points of a frame at which an engine system can run, in their order.</summary>
public enum FrameStage
{
    /// <summary>Window events are read and web answers handed over.</summary>
    Network,

    /// <summary>Before the components' physics hooks; zero or more times a frame.</summary>
    BeforePhysicsStep,

    /// <summary>After the components' physics hooks: solve, then report contacts.</summary>
    PhysicsStep,

    /// <summary>Once a frame, after the last physics step.</summary>
    AfterPhysics,

    InterfaceInput,

    /// <summary>After the interface, so that on-screen controls can feed the actions. Frame hooks follow.</summary>
    ActionInput,

    /// <summary>After frame hooks, routines, timers and tasks: tweens and clips. Late hooks follow.</summary>
    Animation,

    /// <summary>After the late hooks, whether or not the host draws: particles, text layout, sound.</summary>
    BeforeDrawing,

    /// <summary>After the drawing and the end-of-frame routines. Destruction and the scene change follow.</summary>
    EndOfFrame,
}
