// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Backend.Servers;

/// <summary>The backend of one region.</summary>
public sealed record Server(WorldRegion region, string protocol, string domain, string RelayPostfix);
