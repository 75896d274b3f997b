using System.Diagnostics.CodeAnalysis;

namespace Jorvat.Engine.Scenes;

public sealed partial class SceneObject
{
    /// <summary>A child by name, or a descendant by a path such as "Body/Turret".</summary>
    public SceneObject? Child(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in children)
            if (first.SequenceEqual(child.Name) && (slash < 0 ? child : child.Child(path[(slash + 1)..])) is { } found)
                return found;
        return null;
    }

    /// <summary>The first of that name below this object, depth first, inactive ones included.</summary>
    public SceneObject? Descendant(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.Descendant(name)) is { } found)
                return found;
        return null;
    }

    /// <summary>This object and all below it, depth first.</summary>
    public IEnumerable<SceneObject> Tree(bool includeInactive = true)
    {
        var open = new Stack<SceneObject>([this]);
        while (open.TryPop(out var next))
        {
            yield return next;
            for (var i = next.children.Count - 1; i >= 0; i--)
                if (includeInactive || next.children[i].IsActive)
                    open.Push(next.children[i]);
        }
    }

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed)
                return match;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? component)
        where T : class => (component = Get<T>()) is not null;

    public T Require<T>()
        where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    public T[] GetAll<T>() => [.. components.OfType<T>()];

    /// <summary>On this object or on its nearest ancestor that has one.</summary>
    public T? GetAbove<T>()
        where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>On this object or below it, depth first.</summary>
    public T? GetBelow<T>(bool includeInactive = false)
        where T : class
    {
        var found = Get<T>();
        for (var i = 0; found is null && i < children.Count; i++)
            if (includeInactive || children[i].IsActive)
                found = children[i].GetBelow<T>(includeInactive);
        return found;
    }

    public T[] GetAllBelow<T>(bool includeInactive = false) =>
        [.. Tree(includeInactive).SelectMany(node => node.components.OfType<T>())];
}
