// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Store;

/// <summary>Makes the store's purchases.</summary>
public sealed class IapManager : Component;
