namespace Jorvat.Game.Foundation;

/// <summary>Runs the routines of code that owns no scene object or must outlive its scene.</summary>
public sealed class RoutineHelper : Component
{
    static RoutineHelper? instance;

    public static Routine Start(IEnumerator routine) =>
        instance?.StartRoutine(routine)
        ?? throw new InvalidOperationException("The project's services are not installed.");

    public static void Stop(IEnumerator routine) => instance?.StopRoutine(routine);

    public static void Stop(Routine? routine) => routine?.Stop();

    protected override void OnCreated() => this.BecomeSole(ref instance);
}
