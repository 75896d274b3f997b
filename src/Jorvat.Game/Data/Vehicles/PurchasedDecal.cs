namespace Jorvat.Game.Data.Vehicles;

/// <summary>A decal rented for one vehicle.</summary>
public sealed class PurchasedDecal : PurchasedPattern
{
    public PurchasedDecal() { }

    public PurchasedDecal(int id, double lifetime)
        : base(id, lifetime) { }
}
