using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Scenes;

/// <summary>The one loaded scene, the objects that outlive it, and the scenes that can follow.</summary>
public static class Stage
{
    static readonly Dictionary<string, Func<IEnumerable<SceneObject>>> Builders = [];
    static readonly List<SceneObject> RootList = [];
    static readonly Queue<SceneEntity> Doomed = [];
    static string? requested;

    /// <summary>With the name of the scene that is about to go; its objects are all still there.</summary>
    public static event Action<string>? Unloading;

    /// <summary>The old scene is destroyed and the new one not yet built.</summary>
    public static event Action<string>? Unloaded;

    /// <summary>With the previous and the new name, after the new scene's creation hooks and before its start hooks.</summary>
    public static event Action<string, string>? SceneChanged;

    public static string SceneName { get; private set; } = "";
    public static IReadOnlyCollection<string> SceneNames => Builders.Keys;
    public static ListView<SceneObject> Roots => new(RootList);

    /// <summary>The function returns the scene's root objects as drafts, in the order of their creation hooks.</summary>
    public static void Register(string name, Func<IEnumerable<SceneObject>> build) => Builders[name] = build;

    /// <summary>The roots of a scene as drafts.</summary>
    public static SceneObject[] Draft(string name) => [.. Builders[name]()];

    /// <summary>The scene changes at the end of this frame. Of several requests the last one holds.</summary>
    public static void Load(string name)
    {
        if (Builders.ContainsKey(name))
            requested = name;
        else
            Log.Error($"There is no scene '{name}'.");
    }

    /// <summary>For the first scene, whose objects must exist before any persistent object starts.</summary>
    public static void LoadNow(string name) => Log.Guard(() => Change(name));

    /// <summary>The first active object of that name; "A/B" names a child B of an object A.</summary>
    public static SceneObject? Find(string path)
    {
        var names = path.Split('/', 2);
        return Objects()
            .Where(node => node.Name == names[0])
            .Select(node => names.Length == 1 ? node : node.Child(names[1]))
            .FirstOrDefault(node => node is { IsActiveInHierarchy: true });
    }

    public static SceneObject[] FindTagged(string tag) => [.. Objects().Where(node => node.Tag == tag)];

    public static T? Find<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var root in RootList)
            if ((includeInactive || root.IsActive) && root.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    public static T[] FindAll<T>(bool includeInactive = false) =>
        [.. Objects(includeInactive).SelectMany(node => node.Components.OfType<T>())];

    public static IEnumerable<SceneObject> Objects(bool includeInactive = false) =>
        RootList.Where(root => includeInactive || root.IsActive).SelectMany(root => root.Tree(includeInactive));

    internal static void AddRoot(SceneObject root) => RootList.Add(root);

    internal static void RemoveRoot(SceneObject root) => RootList.Remove(root);

    internal static void DestroyLater(SceneEntity entity) => Doomed.Enqueue(entity);

    internal static void FinishFrame()
    {
        DestroyDoomed();
        if (requested is not { } name)
            return;
        requested = null;
        Log.Guard(Change, name);
    }

    internal static void Clear() => DestroyRoots(_ => true);

    static void Change(string name)
    {
        var previous = SceneName;
        Log.Guard(Unloading, previous);
        DestroyRoots(root => !root.IsPersistent);
        Log.Guard(Unloaded, previous);

        SceneName = name;
        Time.MarkSceneLoaded();
        SceneObject.SpawnTogether(Draft(name));
        foreach (var handler in Delegate.EnumerateInvocationList(SceneChanged))
            Log.Guard(() => handler(previous, name));
    }

    static void DestroyRoots(Predicate<SceneObject> goes)
    {
        // Destruction hooks may spawn or detach objects. Those belong to the old scene too.
        const int MostRounds = 8;
        for (var round = 0; round < MostRounds && RootList.Exists(goes); round++)
        {
            SceneObject[] going = [.. RootList.FindAll(goes)];
            SceneObject.DestroyTogether(going);
            foreach (var root in going)
                root.ForgetParents();
        }
        DestroyDoomed();
    }

    static void DestroyDoomed()
    {
        while (Doomed.TryDequeue(out var entity))
            entity.DestroyNow();
    }
}
