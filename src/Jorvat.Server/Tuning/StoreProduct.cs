using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>
/// A product of the cash desk. <paramref name="Price"/> is the money it gives, with the bonus included, and
/// <paramref name="CostForPlayer"/> the play money it takes.
/// </summary>
sealed record StoreProduct(
    string Id,
    ProductKind Type,
    decimal CostForPlayer = 0,
    Money? Price = null,
    Money? BonusPrice = null,
    int VipSeconds = 0,
    Goods? Gift = null
);
