using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;

namespace Jorvat.Engine.Scenes;

public abstract partial class Component
{
    List<Routine>? routines;

    /// <summary>
    /// Runs the first step inside this call. The routine ends when the object is switched off or destroyed;
    /// on an inactive object it is refused.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        if (IsDestroyed || !SceneObject.IsActiveInHierarchy)
        {
            Log.Warning($"A routine cannot start on the inactive object '{SceneObject.Path}'.", this);
            routine.Stop();
            return routine;
        }
        routines ??= [];
        routines.RemoveAll(static earlier => !earlier.IsRunning);
        routines.Add(routine);
        routine.Begin();
        return routine;
    }

    /// <summary>The steps stay where they are, and another routine may go on with them.</summary>
    public void StopRoutine(IEnumerator steps) =>
        routines?.Find(routine => routine.IsRunning && routine.Steps == steps)?.Stop();

    public void StopAllRoutines()
    {
        routines?.ForEach(static routine => routine.Stop());
        routines?.Clear();
    }

    /// <summary>In game seconds. The call survives the switching off of the object and ends with its destruction.</summary>
    public void CallLater(float seconds, Action method) => Timers.After(seconds, method, this);

    public void CallRepeating(float firstAfter, float interval, Action method) =>
        Timers.Every(interval, method, this, firstAfter);

    public void CancelCall(Action method) => Timers.Cancel(this, method);

    public void CancelAllCalls() => Timers.Cancel(this, null);

    public bool IsCallPending(Action method) => Timers.IsPending(this, method);
}
