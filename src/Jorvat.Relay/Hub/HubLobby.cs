/*
 * Keeps the guests of one application id and moves them into and out of its rooms. EnterRoom
 * parses a request, finds or builds a room and hands it to Enter, which lists the room and seats
 * the guest, or else to Refuse. LeaveRoom undoes this and closes a room once its last player has
 * gone. Rooms report changes to the shared list through a callback.
 */
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>The clients and rooms of one application id, and the list of those rooms.</summary>
sealed class HubLobby(string applicationId, HubWire wire, Postage postage, HubSettings settings, RoomStock stock)
{
    readonly HashSet<HubGuest> guests = [];
    readonly RoomList rooms = new(wire);

    public string ApplicationId => applicationId;
    public bool IsEmpty => guests.Count == 0;

    public void Add(HubGuest guest)
    {
        guests.Add(guest);
        guest.Lobby = this;
    }

    public void Remove(HubGuest guest)
    {
        guests.Remove(guest);
        rooms.HideFrom(guest);
        LeaveRoom(guest);
    }

    public void Watch(HubGuest guest)
    {
        if (guest.Room is null)
            rooms.ShowTo(guest);
    }

    /// <summary>A guest whose room has long since stopped admitting him. Until then he can hear why, and leave.</summary>
    public HubGuest? FindOverstayer(double now)
    {
        foreach (var guest in guests)
        {
            var isWelcome = guest.Room is not { } room || Admits(guest, room.Name);
            // Keeps the time of the first failed check, and one passed check clears it. With a
            // limit of 10 seconds, a guest marked at 100 is returned once now is past 110; a null
            // never exceeds the limit.
            guest.UnwelcomeSince = isWelcome ? null : guest.UnwelcomeSince ?? now;
            if (now - guest.UnwelcomeSince > settings.SilenceLimit.TotalSeconds)
                return guest;
        }
        return null;
    }

    public void PublishChanges(double now) => rooms.PublishChanges(now);

    public void FindPlayers(HubGuest asker, string[] userIds)
    {
        var answer = wire.Notice(NoticeKind.PlayersFound).Int(userIds.Length);
        // Answers follow the order of the ids. A user who is missing or may not be found gives
        // false and an empty name, one outside any room true and an empty name.
        foreach (var userId in userIds)
        {
            postage.Add(Postage.Search);
            // After a lost connection a user is here twice for a while; the newer connection counts.
            var found =
                settings.MayFind?.Invoke(asker.UserId, userId) == false
                    ? null
                    : guests.Where(guest => guest.UserId == userId).MaxBy(guest => guest.ConnectedAt);
            answer.Bool(found is not null).Text(found?.Room?.Name ?? "");
        }
        asker.Send(answer);
    }

    public void EnterRoom(HubGuest guest, double now, ref WireReader reader)
    {
        if (guest.Room is not null)
            throw new BadDataException("The client is in a room already.");
        var mode = reader.Choice<EntryMode>();
        var name = reader.Text(RelayProtocol.MaxRoomNameBytes);
        var companions = reader.Texts();
        guest.Nick = reader.Text();
        guest.Properties = new(settings.MaxPlayerPropertyBytes);
        if (!guest.Properties.TryMerge(wire.CheckedProperties(ref reader)))
            throw new BadDataException("The player's properties are too large.");

        // A mode that is neither Create nor Join enters the named room if it exists and otherwise
        // makes it under that name.
        if (!Admits(guest, name))
            Refuse(guest, RoomRefusal.NotAdmitted);
        else if (mode != EntryMode.Create && rooms.TryFind(name, out var room))
            Enter(guest, room, companions, now);
        else if (mode == EntryMode.Join)
            Refuse(guest, RoomRefusal.NotFound);
        else
            Enter(
                guest,
                NewRoom(mode == EntryMode.Create || name == "" ? FreeName() : name, now, ref reader),
                companions,
                now
            );
    }

    public void LeaveRoom(HubGuest guest)
    {
        if (guest.Room is not { } room)
            return;
        // This also clears guest.Room, so a second call returns early.
        room.Remove(guest);
        if (!room.IsEmpty)
            return;
        rooms.Remove(room);
        stock.Close(room);
    }

    /// <summary>
    /// Without a MayEnter rule the result is null, which admits everybody.
    /// </summary>
    bool Admits(HubGuest guest, string roomName) => settings.MayEnter?.Invoke(guest.UserId, roomName) != false;

    HubRoom NewRoom(string name, double now, ref WireReader reader) =>
        new(name, wire, settings, listingChanged: () => rooms.AnnounceLater(name), now, ref reader);

    void Enter(HubGuest guest, HubRoom room, string[] companions, double now)
    {
        var refusal = room.RefusalFor(guest, companions);
        // LeaveRoom drops emptied rooms, so an empty one here is new. It is opened last, so that a
        // refused entry takes nothing from the stock.
        if (refusal is null && room.IsEmpty && !stock.TryOpen(room, guest, now))
            refusal = RoomRefusal.TooManyRooms;
        if (refusal is { } reason)
        {
            Refuse(guest, reason);
            return;
        }
        rooms.HideFrom(guest);
        // Comes before room.Add, which may announce the room to the list by name.
        rooms.Add(room);
        room.Add(guest, companions);
    }

    void Refuse(HubGuest guest, RoomRefusal refusal)
    {
        guest.Send(wire.Notice(NoticeKind.Refused).Byte((byte)refusal));
        if (rooms.IsReadBy(guest))
            Watch(guest);
    }

    string FreeName()
    {
        string name;
        do name = stock.NextName();
        while (rooms.TryFind(name, out _));
        return name;
    }
}
