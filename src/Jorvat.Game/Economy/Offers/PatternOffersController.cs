// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>The sales on camouflages.</summary>
public sealed class PatternOffersController : SpecialOffersController<PatternOffersController>;
