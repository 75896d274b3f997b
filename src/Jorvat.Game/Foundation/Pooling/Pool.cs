using Jorvat.Game.Battle;

namespace Jorvat.Game.Foundation;

/// <summary>The ready copies of one template. It grows on demand and never shrinks.</summary>
public sealed class Pool(string path)
{
    /// <summary>New copies appear far below the field, out of sight.</summary>
    static readonly Vector3 DEFAULT_POINT = new(0, -1000, 0);

    readonly Template? asset = Resources.LoadTemplate($"{GameManager.CurrentResourcesFolder}/{path}");
    readonly Queue<PoolObject> objects = new(4);

    public T GetObject<T>()
        where T : PoolObject
    {
        var taken = (T)(objects.TryDequeue(out var ready) ? ready : Create());
        taken.IsPooled = false;
        taken.OnTakenFromPool();
        return taken;
    }

    /// <summary>A second return is ignored, or two users would be handed the same object.</summary>
    public void ReturnObject(PoolObject poolObject)
    {
        if (poolObject.IsPooled)
            return;
        poolObject.IsPooled = true;
        objects.Enqueue(poolObject);
        poolObject.OnReturnedToPool();
    }

    PoolObject Create()
    {
        var template = asset ?? throw new ContentException($"There is no template for the pool '{path}'.");
        var created = template.Instantiate(DEFAULT_POINT, Quaternion.Identity).Require<PoolObject>();
        created.SetPoolKey(path);
        return created;
    }
}
