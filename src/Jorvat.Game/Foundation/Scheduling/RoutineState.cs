namespace Jorvat.Game.Foundation.Scheduling;

/// <summary>Where the routine of a <see cref="RoutineController"/> stands.</summary>
public enum RoutineState
{
    Ready,
    Running,
    Paused,
    Finished,
}
