namespace Jorvat.Game.Hangar;

/// <summary>Describes all items of one kind by the hangar's objects and the server's values.</summary>
public abstract class ShopItemPool<T> : Component
    where T : class, IShopItem
{
    /// <summary>The last hangar's items. They outlive it, since battles look paint and vehicles up in them.</summary>
    public static ShopCatalogue<T>? Instance { get; private set; }

    public virtual BodykitInEditor[]? ReferencedBodykits => null;

    protected abstract T[] GetItems();

    protected override void OnCreated() => Instance = new(GetItems);

    protected override void OnDestroyed() => Instance?.Complete();
}
