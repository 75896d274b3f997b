// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>A sticker for the hull and the turret.</summary>
public sealed class Decal : Bodykit;
