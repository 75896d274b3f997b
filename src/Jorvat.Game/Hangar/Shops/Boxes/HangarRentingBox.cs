// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops.Boxes;

/// <summary>Shows a running rent.</summary>
public class HangarRentingBox : HangarRentBox;
