// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>The mark of a sale on a cell or a button.</summary>
public sealed class SaleSticker : Component;
