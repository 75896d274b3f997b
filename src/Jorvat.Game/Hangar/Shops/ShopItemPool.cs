namespace Jorvat.Game.Hangar;

/// <summary>All items of one kind. The instance outlives the hangar, since battles look paint and vehicles up in it.</summary>
public abstract class ShopItemPool<T> : Component
    where T : class, IShopItem
{
    public static ShopItemPool<T>? Instance { get; private set; }

    public virtual BodykitInEditor[]? ReferencedBodykits => null;
    public T[] Items => field ??= GetItems();

    public T? GetItemById(int id) => Array.Find(Items, item => item.Id == id);

    protected abstract T[] GetItems();

    protected override void OnCreated() => Instance = this;
}
