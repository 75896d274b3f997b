namespace Jorvat.Engine.Routines;

enum WaitKind
{
    Frame,
    GameTime,
    RealTime,
    PhysicsStep,
    EndOfFrame,

    /// <summary>The other routine resumes this one when it ends.</summary>
    Routine,
}
