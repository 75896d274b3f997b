namespace Jorvat.Relay.Hub;

/// <summary>A connected client, as the relay knows it.</summary>
sealed class HubGuest(IGuestLink link, HubSettings settings, double now)
{
    double allowance = settings.MessagesPerSecond * settings.BurstSeconds;
    double lastSpent = now;

    public IGuestLink Link => link;
    public double ConnectedAt { get; } = now;
    public string UserId { get; set; } = "";
    public string Nick { get; set; } = "";

    /// <summary>Set once the client has proved who it is.</summary>
    public HubLobby? Lobby { get; set; }
    public HubRoom? Room { get; set; }
    public int Number { get; set; }
    public StoredProperties Properties { get; set; } = new(0);

    public void Send(WireWriter message, SendMode mode = SendMode.Reliable) => link.Send(message.Written, mode);

    /// <summary>False when the client is over its message rate.</summary>
    public bool TrySpend(int messages, double now)
    {
        var saved = allowance + (now - lastSpent) * settings.MessagesPerSecond;
        allowance = Math.Min(saved, settings.MessagesPerSecond * settings.BurstSeconds) - messages;
        lastSpent = now;
        return allowance >= 0;
    }
}
