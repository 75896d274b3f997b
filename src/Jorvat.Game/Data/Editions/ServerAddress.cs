namespace Jorvat.Game.Data;

/// <summary>Where the backend of one region is. A region without a host is not offered.</summary>
/// <param name="Host">A name or an address, with its port when that is not the protocol's own.</param>
/// <param name="AlternativeHost">The same server under a second domain, which <c>DomainChecker</c> tries.</param>
public sealed record ServerAddress(string Protocol, string Host, string AlternativeHost = "");
