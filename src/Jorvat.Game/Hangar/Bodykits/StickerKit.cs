// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>An object on a vehicle that shows one decal.</summary>
public class StickerKit : Component;
