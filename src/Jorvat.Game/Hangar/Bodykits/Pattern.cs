// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Bodykits;

/// <summary>A camouflage.</summary>
public sealed class Pattern : Bodykit;
