using Jorvat.Game.Economy;

namespace Jorvat.Spares.Economy;

/// <summary>A product's id at one store, in a form that can be saved.</summary>
public sealed class StoreSpecificId(string id, Store store)
{
    /// <exception cref="ArgumentException">The store is unknown.</exception>
    public StoreSpecificId(Dictionary<string, object?> saved)
        : this($"{saved["Id"]}", Enum.Parse<Store>($"{saved["Store"]}")) { }

    public string Id { get; set; } = id;
    public Store Store { get; set; } = store;

    public Dictionary<string, object?> Serialize() => new() { ["Id"] = Id, ["Store"] = Store.ToString() };
}
