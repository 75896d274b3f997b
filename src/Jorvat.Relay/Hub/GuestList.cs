namespace Jorvat.Relay.Hub;

/// <summary>
/// Who is connected, and who has to make way for whom. Strangers, who have not signed in yet, are counted apart,
/// so that no number of them takes a player's place.
/// </summary>
sealed class GuestList(HubSettings settings)
{
    readonly Holdings<HubGuest> strangers = new(
        settings.MaxStrangers,
        settings.MaxStrangersPerAddress,
        (guest, _) => guest.ConnectedAt
    );
    readonly Holdings<HubGuest> members = new(
        settings.MaxClients,
        settings.MaxClientsPerAddress,
        (guest, now) => guest.Room is { } room && room.IdleSince(now) is null ? null : guest.ConnectedAt,
        settings.GraceForIdle
    );

    readonly Dictionary<string, List<HubGuest>> connectionsOf = [];

    public bool IsEmpty => members.All.Count + strangers.All.Count == 0;

    public bool Contains(HubGuest guest) => members.Contains(guest) || strangers.Contains(guest);

    public List<HubGuest> StrangersSinceBefore(double time) =>
        [.. strangers.All.Where(guest => guest.ConnectedAt < time)];

    /// <summary>Tells who has to go for him, if anybody.</summary>
    public HubGuest? AddStranger(HubGuest guest)
    {
        strangers.Add(guest.Link.Origin, guest);
        return strangers.DisplacedBy(guest, guest.ConnectedAt);
    }

    /// <summary>The oldest, if he has as many as he may.</summary>
    public HubGuest? ConnectionToReplace(string userId) =>
        connectionsOf.TryGetValue(userId, out var connections) && connections.Count >= settings.MaxConnectionsPerUser
            ? connections[0]
            : null;

    /// <summary>Tells who has to go for him, if anybody. That may be the guest himself.</summary>
    public HubGuest? MakeMember(HubGuest guest, double now)
    {
        strangers.Remove(guest);
        if (!connectionsOf.TryGetValue(guest.UserId, out var connections))
            connectionsOf[guest.UserId] = connections = [];
        connections.Add(guest);
        members.Add(guest.Link.Origin, guest);
        return members.DisplacedBy(guest, now);
    }

    public bool Remove(HubGuest guest)
    {
        if (!members.Remove(guest))
            return strangers.Remove(guest);
        var connections = connectionsOf[guest.UserId];
        connections.Remove(guest);
        if (connections.Count == 0)
            connectionsOf.Remove(guest.UserId);
        return true;
    }
}
