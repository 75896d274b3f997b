// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops;

/// <summary>The items of one shop.</summary>
public class ShopItemPool<T> : Component
    where T : class
{
    public static ShopItemPool<T>? Instance { get; set; }
    public List<T> Items { get; } = [];

    public T? GetItemById(int id) => Items.Find(item => id == ((item as Bodykit)?.id ?? (item as IShopItem)?.Id));
}
