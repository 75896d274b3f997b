namespace Jorvat.Relay.Client;

/// <summary>The connection protocols that a backend may name.</summary>
public enum RelayTransport
{
    Udp,
}
