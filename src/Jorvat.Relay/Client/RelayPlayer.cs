using Jorvat.Relay.Rooms;

namespace Jorvat.Relay.Client;

/// <summary>A player of a room, or the local player at any time.</summary>
public sealed class RelayPlayer
{
    public const int NoNumber = -1;

    public int ActorNumber { get; internal set; } = NoNumber;
    public string UserId { get; internal set; } = "";
    public string NickName { get; internal set; } = "";
    public bool IsLocal { get; internal init; }
    public bool IsMaster => Room?.Master == this;

    /// <summary>This client's copy: changing it directly tells nobody.</summary>
    public PropertyTable Properties => Shared.Table;

    internal SharedProperties Shared { get; } = new();
    internal RelayRoom? Room { get; set; }

    public override string ToString() => $"#{ActorNumber} '{NickName}'";
}
