namespace Jorvat.Game.Foundation;

/// <summary>Where the routine of a <see cref="RoutineController"/> stands.</summary>
public enum RoutineState
{
    Ready,
    Running,
    Paused,
    Finished,
}
