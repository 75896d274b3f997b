namespace Jorvat.Relay.Rooms;

/// <summary>Why a room was not entered.</summary>
public enum RoomRefusal : byte
{
    NotFound = 1,
    Closed,
    Full,

    /// <summary>The places left are kept for expected users.</summary>
    Reserved,
    TooManyRooms,

    /// <summary>The room is for other users.</summary>
    NotAdmitted,
}
