// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Rents the item in view.</summary>
public class HangarRentBox : HangarBuyingBox;
