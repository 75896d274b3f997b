using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Switches groups of objects by a set of flags.</summary>
public abstract class StateVisualizer : Component
{
    protected static void SetState<T>(T state, IEnumerable<VisualState<T>> states)
        where T : struct, Enum
    {
        foreach (var visual in states)
            MiscTools.SetObjectsActivity(visual.objectsToActivate, visual.states.All(flag => state.HasFlag(flag)));
    }
}
