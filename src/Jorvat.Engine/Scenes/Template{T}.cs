namespace Jorvat.Engine.Scenes;

/// <summary>A template whose copies are handled through one of their components.</summary>
public sealed class Template<T>(Func<SceneObject> build) : Template(build)
    where T : Component
{
    public Template(Func<T> build)
        : this(() => build().SceneObject.Root) { }

    public new T Draft() => ComponentOf(base.Draft());

    public new T Instantiate(SceneObject? parent = null) => ComponentOf(base.Instantiate(parent));

    static T ComponentOf(SceneObject copy) => copy.GetBelow<T>(includeInactive: true) ?? copy.Require<T>();
}
