// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Rents at a reduced price.</summary>
public sealed class HangarSaleRentBox : HangarRentBox;
