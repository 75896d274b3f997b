// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Shows a delivery.</summary>
public sealed class HangarDeliverBox : HangarBuyingBox;
