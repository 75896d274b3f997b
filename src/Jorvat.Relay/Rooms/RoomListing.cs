namespace Jorvat.Relay.Rooms;

/// <summary>A room as the lobby shows it.</summary>
public sealed record RoomListing(string Name, int PlayerCount, byte Capacity, bool IsOpen, PropertyTable Properties)
{
    /// <summary>The room has ended or was hidden; only its name counts.</summary>
    public bool IsRemoved { get; init; }

    public static RoomListing Removed(string name) => new(name, 0, 0, false, []) { IsRemoved = true };
}
