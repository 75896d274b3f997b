// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Kits;

/// <summary>A kit of goods that is sold for real money.</summary>
public sealed record BaseKitModel(int UnitId, int CamouflageId, int DecalId);
