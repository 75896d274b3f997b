namespace Jorvat.Game.Hangar;

/// <summary>The items of one kind, built when they are first asked for.</summary>
public sealed class ShopCatalogue<T>(Func<T[]> build)
    where T : class, IShopItem
{
    Func<T[]>? build = build;

    public T[] Items
    {
        get
        {
            Complete();
            return field;
        }
        private set;
    } = [];

    public T? GetItemById(int id) => Array.Find(Items, item => item.Id == id);

    /// <summary>Builds them if nobody has asked yet. It is due before the objects that describe them are gone.</summary>
    public void Complete()
    {
        if (build is null)
            return;
        Items = build();
        build = null;
    }
}
