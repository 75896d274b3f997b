using System.Net;
using Jorvat.Relay.Transports;

namespace Jorvat.Relay.Hub;

/// <summary>The relay's end of one connection. Neither call comes back into the hub.</summary>
interface IGuestLink
{
    /// <summary>The same for all connections of one computer.</summary>
    IPAddress Origin { get; }

    /// <summary>What the client has been sent and its line has not taken yet.</summary>
    int WaitingBytes { get; }

    void Send(ReadOnlySpan<byte> message, SendMode mode);

    void Close(DisconnectCause cause);
}
