namespace Jorvat.Game.Vehicle;

/// <summary>Sets off the breaking of a piece of scenery. Every client breaks its own.</summary>
public class CrashTriggerBase : Component
{
    public required CrashableObjectBase?[] crashableObjects;

    /// <summary>
    /// The trigger of the item that a collider belongs to: on its parent or beside it. Looking deeper would make the
    /// ground, whose parent is the whole map, a part of some tree.
    /// </summary>
    public static CrashTriggerBase? Of(SceneObject part)
    {
        if (part.Parent is not { } item)
            return null;
        foreach (var sibling in item.Children)
        {
            if (sibling.TryGet<CrashTriggerBase>(out var trigger))
                return trigger;
        }
        return item.Get<CrashTriggerBase>();
    }

    public void CallCrash()
    {
        foreach (var crashable in crashableObjects)
        {
            if (crashable is null)
                Log.Warning("Missed reference! CrashableObjectBase not found.", SceneObject);
            else
                crashable.Crash();
        }
    }
}
