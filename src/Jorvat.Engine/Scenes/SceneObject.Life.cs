using Jorvat.Engine.Routines;

namespace Jorvat.Engine.Scenes;

public sealed partial class SceneObject
{
    // Hooks may change the tree, so they run over a copy. Nested calls share this list as a stack.
    static readonly List<Component> Gathered = [];

    bool doomed;
    bool dying;

    /// <summary>The object's own switch. Setting it runs the hooks below it inside the call.</summary>
    public bool IsActive
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            UpdateActivity(IsInScene);
        }
    } = true;

    /// <summary>It is in the scene, and it and all its ancestors are switched on.</summary>
    public bool IsActiveInHierarchy { get; private set; }

    /// <summary>False for a draft.</summary>
    public bool IsInScene { get; private set; }

    /// <summary>A root with this mark outlives scene changes, with all below it.</summary>
    public bool IsPersistent { get; set; }

    /// <summary>It or an ancestor was told to be destroyed, whether or not that has happened yet.</summary>
    public bool IsDoomed => doomed || Parent?.IsDoomed == true;

    /// <summary>Brings a draft into the scene; the creation hooks run inside this call.</summary>
    public SceneObject Spawn(SceneObject? parent = null)
    {
        if (parent is not null)
            SetParent(parent);
        else if (!IsInScene && Parent is null)
            SpawnTogether([this]);
        return this;
    }

    /// <summary>Takes it out of the tree now; it goes on existing until the end of the frame.</summary>
    public void Destroy()
    {
        if (doomed)
            return;
        doomed = true;
        LeaveTree();
        Stage.DestroyLater(this);
    }

    public void DestroyAfter(float seconds) => Timers.After(seconds, Destroy, this);

    public void DestroyChildren()
    {
        // Children that are dying with their scene stay in the list.
        foreach (var child in children.ToArray())
            child.Destroy();
    }

    public override void DestroyNow() => DestroyTogether([this]);

    /// <summary>All are in the scene before the first hook runs, so that they can find each other.</summary>
    internal static void SpawnTogether(ReadOnlySpan<SceneObject> roots)
    {
        var first = Gathered.Count;
        foreach (var root in roots)
        {
            Stage.AddRoot(root);
            root.Propagate(inScene: true);
        }
        RefreshGathered(first);
    }

    /// <summary>All still exist while the hooks of any of them run.</summary>
    internal static void DestroyTogether(ReadOnlySpan<SceneObject> roots)
    {
        var first = Gathered.Count;
        foreach (var root in roots)
            root.BeginDying();
        var end = Gathered.Count;
        for (var i = first; i < end; i++)
            Gathered[i].RunLastHooks();
        Gathered.RemoveRange(first, end - first);
        foreach (var root in roots)
        {
            root.LeaveTree();
            root.FinishDying();
        }
    }

    /// <summary>For a scene that is gone: a static that still holds one of its objects must not keep all the others in memory.</summary>
    internal void ForgetParents()
    {
        Parent = null;
        foreach (var child in children)
            child.ForgetParents();
    }

    static void RefreshGathered(int first)
    {
        TreeVersion++;
        var end = Gathered.Count;
        for (var i = first; i < end; i++)
            Gathered[i].Refresh();
        Gathered.RemoveRange(first, end - first);
    }

    void UpdateActivity(bool inScene)
    {
        if (!inScene && !IsInScene)
            return;
        var first = Gathered.Count;
        Propagate(inScene);
        RefreshGathered(first);
    }

    void Propagate(bool inScene)
    {
        var active = inScene && IsActive && !IsDestroyed && (Parent?.IsActiveInHierarchy ?? true);
        if (active == IsActiveInHierarchy && inScene == IsInScene)
            return;
        (IsInScene, IsActiveInHierarchy) = (inScene, active);
        Gathered.AddRange(components);
        foreach (var child in children)
            child.Propagate(inScene);
    }

    void BeginDying()
    {
        if (dying)
            return;
        doomed = dying = true;
        Gathered.AddRange(components);
        foreach (var child in children)
            child.BeginDying();
    }

    void FinishDying()
    {
        IsDestroyed = true;
        IsActiveInHierarchy = false;
        for (var i = 0; i < components.Count; i++)
            components[i].Expire();
        for (var i = children.Count - 1; i >= 0; i--)
            children[i].FinishDying();
    }
}
