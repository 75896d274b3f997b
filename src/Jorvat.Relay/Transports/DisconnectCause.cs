namespace Jorvat.Relay.Transports;

/// <summary>Why a connection to the relay ended.</summary>
public enum DisconnectCause : byte
{
    ByClient,
    Unreachable,
    TimedOut,
    ServerStopped,
    ServerFull,

    /// <summary>The client speaks another version of the protocol.</summary>
    WrongVersion,

    /// <summary>The pass is not that of the user id, or he stays in a room that is no longer for him.</summary>
    NotAuthorised,
    KickedByMaster,
    BadData,

    /// <summary>The client sent too much, or did not keep up with what it was sent.</summary>
    OverLimit,

    /// <summary>Newer connections of the same user have taken its place.</summary>
    Replaced,
}
