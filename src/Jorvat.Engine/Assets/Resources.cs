using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Assets;

/// <summary>Templates and data under their resource paths. A path is only ever a key here, never a file name.</summary>
public static class Resources
{
    static readonly Dictionary<string, Func<object>> Makers = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Asks whoever keeps copies of assets, such as the renderer, to drop those not in use.</summary>
    public static event Action? ReleasingUnused;

    public static IReadOnlyCollection<string> Paths => Makers.Keys;

    public static void RegisterTemplate(string path, Func<SceneObject> build) =>
        Register(path, () => new Template(build));

    public static void RegisterTemplate(string path, Func<Component> build) =>
        RegisterTemplate(path, () => build().SceneObject.Root);

    /// <summary>The function runs at every load, so changing what was loaded changes no later load.</summary>
    public static void Register(string path, Func<object> make) => Makers[path] = make;

    /// <summary>Null if nothing of that type is registered there.</summary>
    public static T? Load<T>(string path)
        where T : class => Makers.GetValueOrDefault(path.Replace('\\', '/'))?.Invoke() as T;

    public static Template? LoadTemplate(string path) => Load<Template>(path);

    /// <summary>A copy of a template that the game cannot do without.</summary>
    public static SceneObject Instantiate(string path, SceneObject? parent = null) =>
        LoadTemplate(path)?.Instantiate(parent) ?? throw new ContentException($"There is no template '{path}'.");

    /// <summary>Done in the next frame.</summary>
    public static Task ReleaseUnused()
    {
        ReleasingUnused?.Invoke();
        return Frames.Next();
    }
}
