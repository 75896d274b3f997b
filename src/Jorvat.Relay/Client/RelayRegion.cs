namespace Jorvat.Relay.Client;

/// <summary>A region and the round trip to it.</summary>
public sealed record RelayRegion(string Code, int PingMs);
