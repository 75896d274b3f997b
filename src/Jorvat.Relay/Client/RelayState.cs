namespace Jorvat.Relay.Client;

/// <summary>Where a client stands with the relay.</summary>
public enum RelayState
{
    NotStarted,
    QueryingRegions,

    /// <summary>The regions were asked for and are known; the client has not signed in.</summary>
    RegionsKnown,
    Connecting,
    Authenticating,

    /// <summary>Signed in, and in neither the lobby nor a room.</summary>
    Connected,
    JoiningLobby,
    InLobby,
    JoiningRoom,
    InRoom,
    LeavingRoom,
    Disconnecting,
    Disconnected,
}
