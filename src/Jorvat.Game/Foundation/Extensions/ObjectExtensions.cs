/*
 * Defers lookups, additions and instantiations on scene objects by handing each to Later as a
 * delegate. Later runs it inside the condition of a frame wait and returns what it produced.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Operations on scene objects that are done in the frame's next task stage and can be awaited.</summary>
public static class ObjectExtensions
{
    public static Task<T?> GetComponentAsync<T>(this SceneObject go)
        where T : class => Later(go.Get<T>);

    public static Task<T?> GetComponentInChildrenAsync<T>(this SceneObject go, bool includeInactive = false)
        where T : class => Later(() => go.GetBelow<T>(includeInactive));

    public static Task<T[]> GetComponentsInChildrenAsync<T>(this SceneObject go, bool includeInactive = false)
        where T : class => Later(() => go.GetAllBelow<T>(includeInactive));

    public static Task<T> AddComponentAsync<T>(this SceneObject go)
        where T : Component, new() => Later(go.Add<T>);

    public static Task<SceneObject> InstantiateAsync(this Template source, SceneObject? parent = null) =>
        Later(() => source.Instantiate(parent));

    public static Task<T> InstantiateAsync<T>(this Template<T> source, SceneObject? parent = null)
        where T : Component => Later(() => source.Instantiate(parent));

    /// <summary>Unlike <c>== null</c> this is false for a destroyed object.</summary>
    public static bool IsSystemNull(this object? obj) => obj is null;

    /// <summary>
    /// Turns an action into a condition that is met as soon as the action has run, which ends the
    /// wait.
    /// </summary>
    public static bool DoSimple(Action action)
    {
        action();
        return true;
    }

    static async Task<T> Later<T>(Func<T> operation)
    {
        // The placeholder is never returned: the wait ends only after the operation has assigned
        // the result.
        T result = default!;
        await Frames.Until(() => DoSimple(() => result = operation()));
        return result;
    }
}
