namespace Jorvat.Relay.Rooms;

/// <summary>The two switches of a room.</summary>
enum RoomFlag : byte
{
    Open,
    Visible,
}
