using System.Buffers.Binary;
using System.Net;
using Jorvat.Relay.Hub;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Jorvat.Relay.Transports;

/// <summary>
/// The transport makes connections and answers pings by itself, before the hub could count anything. So each address has
/// a share of that work too. While others are about, what it sends beyond its share is lost, as on a line that is full.
/// </summary>
sealed class Doorkeeper(TimeProvider clock, HubSettings settings) : PacketLayerBase(0)
{
    /// <summary>In datagrams: the transport builds all that a connection needs.</summary>
    const int CostOfConnection = 100;

    const byte ConnectRequest = 6;
    const byte Merged = 13;
    const byte PeerNotFound = 15;

    /// <summary>The rest of a datagram's first byte is no part of its kind.</summary>
    const byte KindBits = 0x1F;

    /// <summary>Either end pings every second.</summary>
    const float LongestPauseMs = 3000;

    /// <summary>The seconds of its share that an address can save up, for what arrives at once after a stall.</summary>
    const double Burst = 0.25;

    readonly AddressTurns<object> turns = new(
        settings.DatagramsPerSecondForAddress,
        settings.DatagramsPerSecondForAddress * Burst
    );

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        var guest = (endPoint as NetPeer)?.Tag as HubGuest;
        var address = guest?.Link.Origin ?? HomeAddress.Of(endPoint.Address);
        // What an ended client still says would keep it in the transport's memory.
        if (
            guest?.Link is UdpGuestLink { IsClosed: true }
            || (guest?.Lobby is not null && IsForged(endPoint, data[0]))
            || !turns.TrySpend(address, CostOf(data.AsSpan(0, length)), clock.GetElapsedTime(0).TotalSeconds)
        )
            length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (endPoint is NetPeer { Tag: HubGuest { Link: UdpGuestLink link } })
            link.CountSent(length);
    }

    /// <summary>
    /// Whether it says that the connected sender has lost the connection, though he was heard of just now. The transport would
    /// believe it, and anybody can forge an address.
    /// </summary>
    public static bool IsForged(IPEndPoint sender, byte start) =>
        (start & KindBits) is ConnectRequest or PeerNotFound
        && sender is NetPeer { TimeSinceLastPacket: < LongestPauseMs };

    /// <summary>Of unreliable messages only states count. A reliable one has a number too, which a forger has to guess.</summary>
    public static bool Counts(ReadOnlySpan<byte> message, DeliveryMethod method, byte state) =>
        method == DeliveryMethod.ReliableOrdered || (message.Length > 0 && message[0] == state);

    /// <summary>A merged datagram holds several, each behind its length, and each may want an answer of its own.</summary>
    static int CostOf(ReadOnlySpan<byte> datagram)
    {
        if (datagram.IsEmpty)
            return 1;
        switch (datagram[0] & KindBits)
        {
            case ConnectRequest:
                return CostOfConnection;
            case Merged:
                var parts = 1;
                for (var rest = datagram[1..]; rest.Length > sizeof(ushort); parts++)
                    rest = rest[
                        Math.Min(rest.Length, sizeof(ushort) + BinaryPrimitives.ReadUInt16LittleEndian(rest))..
                    ];
                return parts;
            default:
                return 1;
        }
    }
}
