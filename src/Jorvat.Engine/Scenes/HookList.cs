/*
 * Offer admits a component only if reflection, asked once for each type, finds the hook
 * overridden, and Run then calls it on the members that are running, so components with the empty
 * base hook are not visited.
 */
using System.Reflection;

namespace Jorvat.Engine.Scenes;

/// <summary>The components that override one per-frame hook, in the order in which they started.</summary>
sealed class HookList(string hookName, Action<Component> hook)
{
    readonly Dictionary<Type, bool> overriders = [];
    readonly List<Component> members = [];

    public void Offer(Component component)
    {
        if (Overrides(component.GetType()))
            members.Add(component);
    }

    public void Run()
    {
        var anyGone = false;
        // The count is taken beforehand, so a component offered by a hook waits for the next run.
        for (int i = 0, count = members.Count; i < count; i++)
        {
            var member = members[i];
            if (member.IsRunning)
                member.Run(hook);
            else
                anyGone |= member.IsDestroyed;
        }
        // Members that are merely switched off stay and keep their place.
        if (anyGone)
            members.RemoveAll(static member => member.IsDestroyed);
    }

    bool Overrides(Type type)
    {
        if (!overriders.TryGetValue(type, out var overrides))
        {
            // The lookup yields the most derived version, which Component declares only if no
            // subclass overrides it.
            var method = type.GetMethod(hookName, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes);
            overriders[type] = overrides = method?.DeclaringType != typeof(Component);
        }
        return overrides;
    }
}
