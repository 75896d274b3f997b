namespace Jorvat.Relay.Wire;

/// <summary>The first byte of a message from the relay, and what follows it.</summary>
enum NoticeKind : byte
{
    /// <summary>The relay's time.</summary>
    Welcome = 1,

    /// <summary>Region code.</summary>
    Regions,

    /// <summary>The client's time as it was sent, the relay's time.</summary>
    Clock,

    /// <summary>Whether the list is complete, rooms.</summary>
    RoomList,

    /// <summary>For each user id asked for: whether online, room name.</summary>
    PlayersFound,

    /// <summary>Reason.</summary>
    Refused,

    /// <summary>Whether new, own number, name, capacity, flags, master, properties, players. The objects follow.</summary>
    Joined,
    Left,

    /// <summary>The next bytes of a notice that is too large for one message.</summary>
    Part,
    LastPart,

    // From here on a notice belongs to a room and starts with the actor number of whoever caused it.

    /// <summary>User id, nick, properties.</summary>
    PlayerEntered,

    /// <summary>The master from now on.</summary>
    PlayerLeft,
    Renamed,
    PropertiesSet,
    RoomFlagSet,
    MasterSet,
    Event,
    Spawned,
    Destroyed,
    Call,
    State,
}
