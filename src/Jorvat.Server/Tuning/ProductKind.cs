namespace Jorvat.Server.Tuning;

/// <summary>What a product of the store is.</summary>
public enum ProductKind
{
    Silver,
    Gold,
    Vip,
    Kit,
}
