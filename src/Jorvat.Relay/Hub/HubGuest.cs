using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>A connected client, as the relay knows it.</summary>
sealed class HubGuest(IGuestLink link, HubSettings settings, double now)
{
    public IGuestLink Link => link;
    public double ConnectedAt { get; } = now;
    public Allowance Messages { get; } =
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

    public bool SharesOrigin(HubGuest other) => link.Origin.Equals(other.Link.Origin);

    public void Send(WireWriter message, SendMode mode = SendMode.Reliable)
    {
        if (message.Length <= RelayProtocol.MaxPartBytes)
            link.Send(message.Written, mode);
        else
            SendInParts(message.Written);
    }

    void SendInParts(ReadOnlySpan<byte> rest)
    {
        Span<byte> part = stackalloc byte[RelayProtocol.MaxPartBytes];
        while (!rest.IsEmpty)
        {
            var length = Math.Min(rest.Length, part.Length - 1);
            part[0] = (byte)(length < rest.Length ? NoticeKind.Part : NoticeKind.LastPart);
            rest[..length].CopyTo(part[1..]);
            link.Send(part[..(length + 1)], SendMode.Reliable);
            rest = rest[length..];
        }
    }
}
