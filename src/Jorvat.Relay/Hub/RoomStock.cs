using Jorvat.Relay.Transports;

namespace Jorvat.Relay.Hub;

/// <summary>The rooms of all lobbies, of which there are only so many.</summary>
/// <param name="drop">Ends a guest's connection.</param>
sealed class RoomStock(HubSettings settings, Action<HubGuest, DisconnectCause> drop)
{
    readonly Holdings<HubRoom> rooms = new(
        settings.MaxRooms,
        settings.MaxRooms,
        (room, now) => room.IdleSince(now),
        settings.GraceForIdle
    );
    int named;

    public int Count => rooms.All.Count;

    /// <summary>Clients remember rooms by name, also when all of them have left meanwhile, so no name comes again.</summary>
    public string NextName() => $"room-{++named}";

    /// <summary>Whoever has to make room for it loses the connection. False when that would be the founder.</summary>
    public bool TryOpen(HubRoom room, HubGuest founder, double now)
    {
        rooms.Add(founder.Link.Origin, room);
        var leaving = rooms.DisplacedBy(room, now);
        if (leaving == room)
            return !rooms.Remove(room);
        foreach (var player in leaving?.Players.ToArray() ?? [])
            drop(player, DisconnectCause.ServerFull);
        return true;
    }

    public void Close(HubRoom room) => rooms.Remove(room);
}
