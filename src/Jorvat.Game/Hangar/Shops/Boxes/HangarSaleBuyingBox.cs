// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Sells at a reduced price.</summary>
public sealed class HangarSaleBuyingBox : HangarBuyingBox;
