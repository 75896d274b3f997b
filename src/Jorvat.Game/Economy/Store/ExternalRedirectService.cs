// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Store;

/// <summary>Sends a purchase to a page outside the game.</summary>
public sealed class ExternalRedirectService : IDisposable
{
    public void Dispose() { }
}
