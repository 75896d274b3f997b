namespace Jorvat.Relay.Transports;

/// <summary>A client's end of one connection to a relay.</summary>
public interface IRelayLink
{
    bool IsOpen { get; }

    /// <summary>Set once the far end hung up or fell silent, after the last message was handed over.</summary>
    DisconnectCause? EndedBy { get; }

    int RoundTripMs { get; }

    void Send(ReadOnlySpan<byte> message, SendMode mode);

    /// <summary>Sends what is queued without waiting for the transport's next turn.</summary>
    void Flush();

    /// <summary>Hands over the messages that have arrived. Stops at once if the receiver closes the link.</summary>
    void Poll(Action<ReadOnlySpan<byte>> receive);

    /// <summary>Ends the connection; reliable messages already sent still arrive.</summary>
    void Close();
}
