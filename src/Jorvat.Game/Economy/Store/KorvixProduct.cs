// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Store;

/// <summary>One product of the store's catalogue.</summary>
public sealed class KorvixProduct(JsonPrefs reader)
{
    public string ID { get; } = reader.ValueString("id");
}
