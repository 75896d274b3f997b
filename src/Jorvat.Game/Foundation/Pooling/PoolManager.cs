namespace Jorvat.Game.Foundation;

/// <summary>Keeps the pools of its scene, by the paths of their templates below the edition's resources folder.</summary>
public sealed class PoolManager : Component
{
    static Dictionary<string, Pool>? pools;

    static Dictionary<string, Pool> Pools =>
        pools ?? throw new InvalidOperationException("This scene has no pool manager.");

    public static T? GetObject<T>(string? path)
        where T : PoolObject
    {
        if (string.IsNullOrEmpty(path))
        {
            Log.Error("PoolManager: given path is null");
            return null;
        }
        if (!Pools.TryGetValue(path, out var pool))
            Pools[path] = pool = new Pool(path);
        return pool.GetObject<T>();
    }

    /// <summary>Fills a pool ahead of its use. A pool that exists already is left as it is.</summary>
    public static void PreWarm<T>(string path, int objectCount)
        where T : PoolObject
    {
        if (Pools.ContainsKey(path))
            return;
        // All are taken before any goes back, or the same one would be taken again and again.
        var taken = Enumerable.Range(0, objectCount).Select(_ => GetObject<T>(path)).ToList();
        taken.ForEach(poolObject => poolObject?.OnPreWarm());
    }

    public static void ReturnObject(PoolObject poolObject, string poolKey)
    {
        if (Pools.TryGetValue(poolKey, out var pool))
            pool.ReturnObject(poolObject);
        else
            Log.Error($"Pool Manager: there is no pool at given key: {poolKey}");
    }

    public static void ClearAllPools() => Pools.Clear();

    protected override void OnCreated() => pools = new(5);

    protected override void OnDestroyed() => pools = null;
}
