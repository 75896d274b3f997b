namespace Jorvat.Relay.Rooms;

/// <summary>The ways into a room.</summary>
enum EntryMode : byte
{
    Create,
    Join,
    JoinOrCreate,
}
