/*
 * Keeps the loaded content bundles by name and fetches missing ones. DownloadAssetBundleAsync
 * makes sure of the manifest first, because dependencies are read from it, then requests the
 * bundles of the edition and the wanted one. Request puts an operation on the shared stack,
 * followed by its dependencies; RunQueue pops and starts them, and Register moves each result into
 * loadedBundles. Unload goes the other way, closing a bundle at its last reference and then
 * releasing its dependencies.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Backend;

/// <summary>Loads content bundles with all that they depend on, and counts who still needs each.</summary>
public static class AssetBundleManager
{
    public const string CamouflagesBundle = "camouflages";

    /// <summary>Systems below this API level, and those that have none, read one bundle at a time.</summary>
    const int ParallelFromApiLevel = 23;

    /// <summary>
    /// Holds the dependency names found at registration, so Unload releases just those, even if the
    /// manifest is loaded again in between.
    /// </summary>
    public sealed class AssetBundleRef(Bundle bundle, string[] dependencies, int refCount)
    {
        public Bundle AssetBundle => bundle;
        public string[] Dependencies => dependencies;
        public int RefCount { get; set; } = refCount;
    }

    static readonly string[] alwaysIncludedBundlesList = [CamouflagesBundle];
    static readonly Dictionary<string, AssetBundleRef> loadedBundles = [];
    /// <summary>
    /// A stack, so what Request pushes last is read first. If A needs B, A is pushed, then B, and B
    /// is popped before A. This order matters when bundles are read one at a time.
    /// </summary>
    static readonly Stack<DownloadBundleOperation> downloadQueue = [];
    /// <summary>
    /// Shared by all runs of the queue: a caller of RunQueue also waits for downloads that another
    /// caller started.
    /// </summary>
    static int operationsInProgress;

    public static BundleManifest? Manifest { get; private set; }
    public static long AllDownloadSize { get; private set; }
    public static bool AllDownloadSizeCalculated { get; set; }
    public static float DownloadProgress { get; set; }

    /// <summary>The full name of one of this edition's bundles.</summary>
    public static string EditionBundle(string name) => $"{GameData.CurInterface.ToString().ToLowerInvariant()}/{name}";

    public static Bundle? GetBundle(string bundleName) => loadedBundles.GetValueOrDefault(bundleName)?.AssetBundle;

    /// <param name="finished">Told whether the bundle and everything it needs have arrived.</param>
    public static IEnumerator DownloadAssetBundleAsync(string bundleName, Action<bool>? finished = null)
    {
        if (Manifest is null)
            yield return DownloadManifest();
        // Still null after a failed download. Going on would treat each bundle as having no
        // dependencies. The next call tries the manifest again.
        if (Manifest is null)
        {
            finished?.Invoke(false);
            yield break;
        }
        DownloadAddititional();
        Request(bundleName);
        yield return RunQueue();
        // Failures show only as names missing from loadedBundles. The answer is therefore false
        // also when the wanted bundle arrived but an always included one did not.
        finished?.Invoke(alwaysIncludedBundlesList.Select(EditionBundle).Append(bundleName).All(IsComplete));
    }

    /// <summary>Gives back one reference; the last one closes the bundle and releases what it depends on.</summary>
    public static void Unload(string bundleName, bool allObjects)
    {
        // With a count of 2, the first call leaves 1 and stops, and the second reaches 0 and
        // closes the bundle. A name that is not loaded is ignored.
        if (!loadedBundles.TryGetValue(bundleName, out var entry) || --entry.RefCount > 0)
            return;
        // Removed before the recursion, so a dependency that leads back to this bundle finds no
        // entry and stops.
        loadedBundles.Remove(bundleName);
        entry.AssetBundle.Close(allObjects);
        Log.Info($"Выгружен бандл {bundleName}");
        foreach (var dependency in entry.Dependencies)
            Unload(dependency, allObjects);
    }

    public static DownloadBundleOperation CreateDownloadBundleOperation(string bundleName) =>
        new UWRDownloadBundleOperation(bundleName);

    public static IEnumerator DownloadManifest()
    {
        // Read directly, outside the queue, so the manifest's bundle never enters loadedBundles
        // and must be closed here.
        var operation = CreateDownloadBundleOperation(BundleManifest.BundleName);
        yield return operation.DownloadAsync();
        Log.Guard(() => Manifest = operation.Result?.Find<BundleManifest>(BundleManifest.AssetName));
        operation.Result?.Close();
        if (Manifest is null)
            Log.Error("Can't load AssetBundleManifest");
    }

    /// <summary>Queues the bundles that every scene may use.</summary>
    public static void DownloadAddititional()
    {
        foreach (var name in alwaysIncludedBundlesList)
            Request(EditionBundle(name));
    }

    public static void DownloadDependencies(string bundleName)
    {
        foreach (var dependency in DependenciesOf(bundleName))
        {
            // One reference per dependent, wherever the dependency stands. If two queued bundles
            // share one, its operation starts at 1, the second raises it to 2, and Register
            // carries the 2 over.
            if (loadedBundles.TryGetValue(dependency, out var loaded))
                loaded.RefCount++;
            else if (GetDownloadingOperationForBundle(dependency) is { } waiting)
                waiting.RefCount++;
            else
                Request(dependency);
        }
    }

    public static DownloadBundleOperation? GetDownloadingOperationForBundle(string bundleName) =>
        downloadQueue.FirstOrDefault(operation => operation.BundleName == bundleName);

    public static IEnumerator CalculateAllDownloadSize()
    {
        AllDownloadSize = 0;
        // Copied to a list because the stack may change while the routine waits for a size, and
        // that would break the enumeration.
        foreach (var operation in downloadQueue.Where(operation => operation.NeedDownload).ToList())
        {
            yield return operation.RetrieveSize();
            AllDownloadSize += operation.Size;
        }
    }

    /// <summary>In per cent.</summary>
    public static float CalculateDownloadProgress() =>
        AllDownloadSize == 0
            ? 100
            : 100f * downloadQueue.Sum(operation => (long)(operation.Progress * operation.Size)) / AllDownloadSize;

    static string[] DependenciesOf(string bundleName) => Manifest?.DependenciesOf(bundleName) ?? [];

    static bool IsComplete(string bundleName) =>
        DependenciesOf(bundleName).Append(bundleName).All(loadedBundles.ContainsKey);

    static void Request(string bundleName)
    {
        // Returning here also skips the dependencies, so a repeated request does not count them
        // twice.
        if (loadedBundles.ContainsKey(bundleName) || GetDownloadingOperationForBundle(bundleName) is not null)
            return;
        AllDownloadSizeCalculated = false;
        downloadQueue.Push(CreateDownloadBundleOperation(bundleName));
        DownloadDependencies(bundleName);
    }

    static IEnumerator RunQueue()
    {
        var parallel = GameData.GetSDKLevel() >= ParallelFromApiLevel;
        while (downloadQueue.TryPop(out var operation))
        {
            // Raised before the start, so that a download that ends at once cannot take the count
            // below zero.
            operationsInProgress++;
            // On the persistent runner, so that a change of scene cannot leave the count above zero.
            var download = RoutineHelper.Start(operation.DownloadAsync(() => Register(operation)));
            if (!parallel)
                yield return download;
        }
        yield return Wait.Until(() => operationsInProgress == 0);
    }

    static void Register(DownloadBundleOperation operation)
    {
        // Lowered before the result is checked; otherwise one failed bundle would keep RunQueue
        // waiting forever.
        operationsInProgress--;
        if (operation.Result is not { } bundle)
            return;
        loadedBundles[operation.BundleName] = new(bundle, DependenciesOf(operation.BundleName), operation.RefCount);
        Log.Info($"Загружен бандл {operation.BundleName}");
    }
}
