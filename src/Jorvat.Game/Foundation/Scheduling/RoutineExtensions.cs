/*
 * Wraps a routine in a controller and starts it at once; Restart sets ThisRoutine, so it can be
 * returned directly afterwards.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Starts routines under a <see cref="RoutineController"/>.</summary>
public static class RoutineExtensions
{
    public static Routine StartRoutineEx(
        this Component component,
        IEnumerator routine,
        out RoutineController controller
    )
    {
        ArgumentNullException.ThrowIfNull(routine);
        controller = new RoutineController(routine, component);
        controller.Restart();
        return controller.ThisRoutine!;
    }
}
