namespace Jorvat.Relay.Wire;

/// <summary>The first byte of a message from a client, and what follows it.</summary>
enum RequestKind : byte
{
    /// <summary>Version, application id, user id, the pass for its session.</summary>
    Hello = 1,

    /// <summary>Version.</summary>
    Regions,

    /// <summary>Nothing. It queues behind everything else, so the relay has all of that before it hangs up.</summary>
    Goodbye,

    /// <summary>The client's own time.</summary>
    Clock,
    JoinLobby,

    /// <summary>User ids.</summary>
    FindPlayers,

    /// <summary>Entry mode, room name, expected users, nick, own properties; for a new room its set-up.</summary>
    EnterRoom,
    LeaveRoom,

    /// <summary>Nick.</summary>
    Rename,

    /// <summary>Whether the room's or the sender's own, changes.</summary>
    SetProperties,

    /// <summary>Which flag, its value.</summary>
    SetRoomFlag,

    /// <summary>Actor number.</summary>
    SetMaster,

    /// <summary>Actor number.</summary>
    Kick,

    /// <summary>Receivers, listed actors, code, content.</summary>
    Event,

    /// <summary>Object id, whether the room owns it, template, pose, data.</summary>
    Spawn,

    /// <summary>Object id.</summary>
    Destroy,

    /// <summary>Receivers, listed actors, object id, name, arguments.</summary>
    Call,

    /// <summary>Object id, time, state.</summary>
    State,

    /// <summary>The next bytes of a request that is too large for one message.</summary>
    Part,
    LastPart,
}
