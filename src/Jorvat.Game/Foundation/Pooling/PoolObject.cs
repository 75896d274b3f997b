namespace Jorvat.Game.Foundation;

/// <summary>Base of the things that are used again instead of being destroyed: shells and effects.</summary>
public abstract class PoolObject : Component
{
    string path = "";

    /// <summary>It waits in its pool's queue.</summary>
    internal bool IsPooled { get; set; }

    public abstract void OnTakenFromPool();

    public abstract void OnReturnedToPool();

    /// <summary>Called on each object that a pre-warm has made; it should give itself back.</summary>
    public abstract void OnPreWarm();

    public void SetPoolKey(string key) => path = key;

    public void SetOrientation(Vector3 position, Quaternion rotation) => SceneObject.Place(position, rotation);

    protected void ReturnObject() => PoolManager.ReturnObject(this, path);
}
