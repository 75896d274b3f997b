using Jorvat.Engine.Hosting;
using Jorvat.Engine.Interface;

namespace Jorvat.Engine.Scenes;

/// <summary>
/// A named node of the scene tree with a pose and components. A new one is a draft: no hook of its components runs
/// until it joins the scene, by <see cref="Spawn"/> or by getting a parent that is in it.
/// </summary>
public sealed partial class SceneObject(string name) : SceneEntity
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];

    public string Name { get; set; } = name;
    public string Tag { get; set; } = "Untagged";

    /// <summary>One of the 32 <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }
    public SceneObject Root => Parent?.Root ?? this;

    /// <summary>In order. A child leaves the list as soon as it is told to be destroyed.</summary>
    public ListView<SceneObject> Children => new(children);
    public ListView<Component> Components => new(components);

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent?.children.Remove(this) == true)
                Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            TreeVersion++;
        }
    }

    /// <summary>Grows whenever any object is switched, moved in the tree, destroyed or given a component.</summary>
    public static int TreeVersion { get; private set; }

    /// <summary>Whether a widget is, or ever was, on this object or below it. The interface passes over all others.</summary>
    internal bool MayHoldWidgets { get; private set; }

    /// <summary>An empty object that is in the scene at once.</summary>
    public static SceneObject Create(string name, SceneObject? parent = null) => new SceneObject(name).Spawn(parent);

    /// <summary>On an active object of the scene the component's creation hook runs inside this call.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.AttachTo(this);
        components.Add(component);
        if (component is Widget)
            NoteWidget();
        TreeVersion++;
        component.Refresh();
        return component;
    }

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>The child keeps its local pose.</summary>
    public SceneObject AddChild(SceneObject child)
    {
        child.SetParent(this);
        return child;
    }

    public SceneObject AddChild(string name, Vector3 localPosition = default) =>
        AddChild(new SceneObject(name) { LocalPosition = localPosition });

    /// <summary>Adds children and components. A component that already has an object brings that tree as a child.</summary>
    public SceneObject With(params ReadOnlySpan<SceneEntity?> parts)
    {
        foreach (var part in parts)
        {
            if (part is SceneObject child)
                AddChild(child);
            else if (part is Component { IsAttached: true } placed)
                AddChild(placed.SceneObject.Root);
            else if (part is Component component)
                Add(component);
        }
        return this;
    }

    /// <summary>Keeps the local pose unless told to keep the place in the world.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = false)
    {
        if (ReferenceEquals(parent, Parent) || IsDoomed)
            return;
        if (parent is not null && (parent.IsDestroyed || parent.IsWithin(this)))
            throw new InvalidOperationException($"'{parent.Path}' cannot be the parent of '{Path}'.");

        var position = Position;
        var rotation = Rotation;
        var scale = Scale;
        LeaveTree();
        Parent = parent;
        parent?.children.Add(this);
        if (MayHoldWidgets)
            parent?.NoteWidget();
        InvalidatePose();
        if (keepWorldPose)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }
        if (parent is null && IsInScene)
            Stage.AddRoot(this);
        UpdateActivity(parent?.IsInScene ?? IsInScene);
    }

    /// <summary>True for the object itself and for all below it.</summary>
    public bool IsWithin(SceneObject ancestor) => ReferenceEquals(this, ancestor) || Parent?.IsWithin(ancestor) == true;

    public override string ToString() => Name;

    internal void Remove(Component component)
    {
        components.Remove(component);
        TreeVersion++;
    }

    void NoteWidget()
    {
        for (var node = this; node is { MayHoldWidgets: false }; node = node.Parent)
            node.MayHoldWidgets = true;
    }

    void LeaveTree()
    {
        TreeVersion++;
        if (Parent is not null)
            Parent.children.Remove(this);
        else if (IsInScene)
            Stage.RemoveRoot(this);
    }
}
