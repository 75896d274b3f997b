// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Shows a rented item.</summary>
public sealed class HangarRentedBox : HangarRentingBox;
