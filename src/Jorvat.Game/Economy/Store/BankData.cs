// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Store;

/// <summary>The bank's lots, built once from the catalogue.</summary>
public static class BankData
{
    public static List<KorvixProduct>? Products { get; private set; }

    public static void Init() => Products ??= [.. GameData.productCatalog.Values];
}
