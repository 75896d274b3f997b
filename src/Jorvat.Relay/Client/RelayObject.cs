namespace Jorvat.Relay.Client;

/// <summary>An object that exists on every client of a room, and what it was made from.</summary>
public sealed class RelayObject
{
    public required RelayRoom Room { get; init; }
    public required int Id { get; init; }

    /// <summary>Null for an object of the room, which stays when its maker goes.</summary>
    public required RelayPlayer? Owner { get; init; }
    public required string Template { get; init; }
    public required Vector3 Position { get; init; }
    public required Quaternion Rotation { get; init; }
    public required object?[] Data { get; init; }

    /// <summary>Who runs it: its owner, or the master for an object of the room.</summary>
    public RelayPlayer Controller => Owner ?? Room.Master;
    public bool IsMine => Controller.IsLocal;

    internal double NewestStateAt { get; set; }
}
