namespace Jorvat.Relay.Hub;

/// <summary>The relay's end of one connection. Neither call comes back into the hub.</summary>
interface IGuestLink
{
    void Send(ReadOnlySpan<byte> message, SendMode mode);

    void Close(DisconnectCause cause);
}
