namespace Jorvat.Game.Platform;

/// <summary>A product as the store sells it. The currency is an ISO 4217 code.</summary>
public sealed record StoreItem(
    string Id,
    string IdInStore,
    StoreItemKind Kind,
    string Title,
    decimal Price,
    string Currency
)
{
    public string PriceText => Price.FormatCurrency(Currency);
    public bool IsAvailable => Price > 0;
}
