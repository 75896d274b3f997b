namespace Jorvat.Relay.Client;

/// <summary>Where a user is; the room name is empty when he is in none.</summary>
public sealed record FoundPlayer(string UserId, bool IsOnline, string RoomName);
