/*
 * Looks up bundles that AssetBundleManager has already loaded and never starts a download. The
 * LoadResource methods add the edition's prefix and pass on to the LoadFromBundle ones, which
 * expect the full name. Components are not stored as such: a model is built first and the
 * component is taken from it.
 */
namespace Jorvat.Game.Backend;

/// <summary>Takes assets, or the components of models, out of loaded bundles. A bundle that is not loaded gives null.</summary>
public static class BundleResourceManager
{
    public static T? LoadResource<T>(string bundleName, string resourceName)
        where T : class, IAsset<T> => LoadFromBundle<T>(AssetBundleManager.EditionBundle(bundleName), resourceName);

    public static T[]? LoadResources<T>(string bundleName)
        where T : Component => LoadFromBundle<T>(AssetBundleManager.EditionBundle(bundleName));

    public static Task<T?> LoadResourceAsync<T>(string bundleName, string resourceName)
        where T : Component => LoadFromBundleAsync<T>(AssetBundleManager.EditionBundle(bundleName), resourceName);

    public static Task<T[]?> LoadResourcesAsync<T>(string bundleName)
        where T : Component => LoadFromBundleAsync<T>(AssetBundleManager.EditionBundle(bundleName));

    public static T? LoadFromBundle<T>(string bundleName, string resourceName)
        where T : class, IAsset<T> => AssetBundleManager.GetBundle(bundleName)?.Find<T>(resourceName);

    /// <summary>
    /// Builds each model in the bundle, even those without a T, which are then filtered out. An
    /// empty array means that the bundle is loaded but holds no match.
    /// </summary>
    public static T[]? LoadFromBundle<T>(string bundleName)
        where T : Component =>
        AssetBundleManager
            .GetBundle(bundleName)
            ?.LoadAll<Model>()
            .Select(model => model.Build().Get<T>())
            .OfType<T>()
            .ToArray();

    public static async Task<T?> LoadFromBundleAsync<T>(string bundleName, string resourceName)
        where T : Component
    {
        if (AssetBundleManager.GetBundle(bundleName) is not { } bundle)
            return null;
        // Waits a frame before each build, which spreads the loading of many models over several
        // frames.
        await Frames.Next();
        return await bundle.Load<Model>(resourceName).Build().GetComponentAsync<T>();
    }

    public static async Task<T[]?> LoadFromBundleAsync<T>(string bundleName)
        where T : Component
    {
        if (AssetBundleManager.GetBundle(bundleName) is not { } bundle)
            return null;
        List<T> found = [];
        // One model after another, in the order of the names. The bundle is looked up anew for
        // each, so models left after an unload are skipped.
        foreach (var name in bundle.NamesOf<Model>())
            if (await LoadFromBundleAsync<T>(bundleName, name) is { } component)
                found.Add(component);
        return [.. found];
    }
}
