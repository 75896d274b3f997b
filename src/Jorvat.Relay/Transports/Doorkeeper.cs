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

    /// <summary>The rest of a datagram's first byte is no part of its kind.</summary>
    const byte KindBits = 0x1F;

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
            || !turns.TrySpend(address, CostOf(data.AsSpan(0, length)), clock.GetElapsedTime(0).TotalSeconds)
        )
            length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (endPoint is NetPeer { Tag: HubGuest { Link: UdpGuestLink link } })
            link.CountSent(length);
    }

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
