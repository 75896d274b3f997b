using System.Net;
using System.Net.Sockets;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Wire;
using LiteNetLib;

namespace Jorvat.Relay.Transports;

/// <summary>A relay on a UDP port. It has no thread and no lock: its owner calls <see cref="Update"/> every millisecond or two.</summary>
public sealed class UdpRelay : IDisposable
{
    /// <summary>Both ends split long messages themselves, so the transport has none to put together.</summary>
    const int MaxFragments = 1;

    /// <summary>A stall of the relay itself must not count as the silence of its clients.</summary>
    const int LongestStepMs = 250;

    readonly TimeProvider clock;
    readonly RelayHub hub;
    readonly NetManager manager;
    readonly Action<Exception> report;

    // The transport reports a loss at once, even from inside a send, when the hub may be half-way through a room.
    readonly Queue<HubGuest> lost = [];
    readonly Backlog backlog;
    readonly Repeats repeats;
    long lastUpdate;

    /// <param name="report">Hears of a request that failed for no fault in its bytes. It has cost its sender the connection.</param>
    /// <exception cref="IOException">The port is taken.</exception>
    public UdpRelay(IPEndPoint endPoint, TimeProvider clock, HubSettings settings, Action<Exception> report)
    {
        SilentUdpLog.Install();
        (this.clock, this.report) = (clock, report);
        hub = new(clock, settings);
        backlog = new(settings);
        repeats = new(clock, settings);
        var isV6 = endPoint.AddressFamily == AddressFamily.InterNetworkV6;
        manager = new(Listener(), new Doorkeeper(clock, settings))
        {
            AutoRecycle = true,
            IPv6Enabled = isV6,
            DisconnectTimeout = (int)settings.SilenceLimit.TotalMilliseconds,
            MaxFragmentsCount = MaxFragments,
            MaxPacketPerManualReceive = 4096,
            PacketPoolSize = 8192,
        };
        // The transport opens an IPv4 socket in any case. Beside a single IPv6 address, nobody is to reach it.
        var v4 =
            !isV6 ? endPoint.Address
            : endPoint.Address.Equals(IPAddress.IPv6Any) ? IPAddress.Any
            : IPAddress.Loopback;
        if (!manager.StartInManualMode(v4, isV6 ? endPoint.Address : IPAddress.IPv6Loopback, endPoint.Port))
            throw new IOException($"The relay cannot listen on {endPoint}.");
        lastUpdate = clock.GetTimestamp();
    }

    public int Port => manager.LocalPort;

    public void Update()
    {
        manager.PollEvents();
        while (lost.TryDequeue(out var guest))
            hub.Drop(guest, DisconnectCause.TimedOut);
        hub.Update();
        backlog.Continue();
        repeats.Update();
        var now = clock.GetTimestamp();
        manager.ManualUpdate((float)Math.Min(clock.GetElapsedTime(lastUpdate, now).TotalMilliseconds, LongestStepMs));
        lastUpdate = now;
    }

    public void Dispose() => manager.Stop();

    void Receive(HubGuest guest, ReadOnlySpan<byte> message)
    {
        try
        {
            hub.Receive(guest, message);
        }
        catch (Exception failure)
        {
            report(failure);
        }
    }

    EventBasedNetListener Listener()
    {
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += request =>
        {
            if (request.Accept() is { } peer)
                peer.Tag = hub.Admit(new UdpGuestLink(peer, backlog, repeats));
        };
        listener.NetworkReceiveEvent += (peer, reader, _, method) =>
        {
            var message = reader.GetRemainingBytesSpan();
            if (peer.Tag is HubGuest guest && Doorkeeper.Counts(message, method, (byte)RequestKind.State))
                Receive(guest, message);
        };
        listener.PeerDisconnectedEvent += (peer, _) =>
        {
            if (peer.Tag is HubGuest guest)
                lost.Enqueue(guest);
        };
        return listener;
    }
}
