namespace Jorvat.Game.Foundation;

/// <summary>Wraps one routine so that it can be paused, stopped and carried on from outside.</summary>
public sealed class RoutineController(IEnumerator routine, Component host)
{
    public RoutineState state;

    IEnumerator? routine = routine;

    public Routine? ThisRoutine { get; private set; }

    /// <summary>The wrapper's steps, to be started on the host.</summary>
    public IEnumerator Start()
    {
        if (state != RoutineState.Ready)
            throw new InvalidOperationException($"Unable to start routine in state: {state}");
        state = RoutineState.Running;
        // The step itself may drop the routine, so that is asked again after it.
        while (state != RoutineState.Finished && routine?.MoveNext() == true && routine is not null)
        {
            yield return routine.Current;
            while (state == RoutineState.Paused)
                yield return null;
        }
        state = RoutineState.Finished;
    }

    /// <summary>Starts a new wrapper. The routine is not rewound: it goes on from where it stood.</summary>
    public void Restart()
    {
        ThisRoutine?.Stop();
        state = RoutineState.Ready;
        ThisRoutine = host.StartRoutine(Start());
    }

    public void Stop() => state = RoutineState.Finished;

    public void Pause() => state = RoutineState.Paused;

    public void Resume() => state = RoutineState.Running;

    /// <summary>Runs an action for the routine; if the action fails, the routine ends.</summary>
    public void TryExecute(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Info($"routine {routine} has been stopped cuz of the following exception: \"{error.Message}\"");
            routine = null;
        }
    }
}
