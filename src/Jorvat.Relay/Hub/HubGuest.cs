using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>A connected client, as the relay knows it.</summary>
sealed class HubGuest(IGuestLink link, Postage postage, HubSettings settings, double now)
{
    readonly Queue<byte[]> waiting = [];

    public IGuestLink Link => link;
    public double ConnectedAt { get; } = now;
    public Budget Messages { get; } =
        new(settings.MessagesPerSecond, settings.MessagesPerSecond * settings.BurstSeconds, now);
    public string UserId { get; set; } = "";
    public string Nick { get; set; } = "";

    /// <summary>Set once the client has proved who it is.</summary>
    public HubLobby? Lobby { get; set; }
    public HubRoom? Room { get; set; }
    public int Number { get; set; }
    public StoredProperties Properties { get; set; } = new(0);

    /// <summary>The users he has announced to his room and who have not come yet.</summary>
    public HashSet<string> Companions { get; set; } = [];

    /// <summary>Null until he has an object in his room.</summary>
    public double? LastStateAt { get; set; }

    /// <summary>Null while his room is for him.</summary>
    public double? UnwelcomeSince { get; set; }

    /// <summary>What has come so far of a request in parts.</summary>
    public WireWriter? Parts { get; set; }

    /// <summary>Has requests that wait until it is his turn.</summary>
    public bool IsWaiting => waiting.Count > 0;
    public int WaitingBytes { get; private set; }

    public void Send(WireWriter message, SendMode mode = SendMode.Reliable)
    {
        if (message.Length <= RelayProtocol.MaxPartBytes)
            Send(message.Written, mode);
        else
            LongMessage.Split(
                message.Written,
                (byte)NoticeKind.Part,
                (byte)NoticeKind.LastPart,
                part => Send(part, SendMode.Reliable)
            );
    }

    public void Delay(ReadOnlySpan<byte> request)
    {
        waiting.Enqueue(request.ToArray());
        WaitingBytes += request.Length;
    }

    public byte[] NextWaiting()
    {
        var request = waiting.Dequeue();
        WaitingBytes -= request.Length;
        return request;
    }

    public void Send(ReadOnlySpan<byte> datagram, SendMode mode = SendMode.Reliable)
    {
        postage.AddSent(datagram.Length);
        link.Send(datagram, mode);
    }
}
