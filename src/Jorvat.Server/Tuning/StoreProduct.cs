using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A product of the cash desk. <paramref name="Price"/> is the money it gives, with the bonus included.</summary>
sealed record StoreProduct(
    string Id,
    ProductKind Type,
    Money? Price = null,
    Money? BonusPrice = null,
    int VipSeconds = 0,
    Goods? Gift = null
);
