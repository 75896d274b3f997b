// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Backend;

/// <summary>An answer of the backend.</summary>
public sealed class Response;
