namespace Jorvat.Game.Foundation;

/// <summary>Makes and names the few objects that its scene has exactly one of, before the scene's objects start.</summary>
public abstract class SceneInstaller : Component
{
    static readonly List<SceneObject> Bound = [];

    /// <summary>What the loaded scene's installers have bound of that type, also while it is switched off.</summary>
    public static T? Resolve<T>()
        where T : class =>
        Bound.Select(node => node.GetBelow<T>(includeInactive: true)).FirstOrDefault(found => found is not null);

    public abstract void InstallBindings();

    protected override void OnCreated() => InstallBindings();

    protected override void OnDestroyed() => Bound.Clear();

    protected static void Bind(Template? template, SceneObject? parent = null)
    {
        if (template is null)
            return;
        var draft = template.DraftUnderOwnName();
        Bound.Add(draft);
        draft.Spawn(parent);
    }

    protected static void Bind(Component? inScene)
    {
        if (inScene != null)
            Bound.Add(inScene.SceneObject);
    }
}
