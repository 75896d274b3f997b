namespace Jorvat.Game.Data;

/// <summary>A decal rented for one vehicle.</summary>
public sealed class PurchasedDecal : PurchasedPattern
{
    public PurchasedDecal() { }

    public PurchasedDecal(int id, double lifetime)
        : base(id, lifetime) { }
}
