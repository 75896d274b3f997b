// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>The sales on decals.</summary>
public sealed class DecalOffersController : SpecialOffersController<DecalOffersController>;
