namespace Jorvat.Relay.Rooms;

/// <summary>How a new room starts.</summary>
public sealed record RoomSetup
{
    /// <summary>0 sets no limit but the relay's own.</summary>
    public byte Capacity { get; init; }
    public bool IsOpen { get; init; } = true;
    public bool IsVisible { get; init; } = true;
    public PropertyTable Properties { get; init; } = [];

    /// <summary>The keys of the properties that the lobby shows.</summary>
    public IReadOnlyCollection<string> ListedKeys { get; init; } = [];

    /// <summary>The keys of the small properties that every player may write. The rest, and the flags, are the master's.</summary>
    public IReadOnlyCollection<string> CommonKeys { get; init; } = [];
}
