namespace Jorvat.Game.Squads;

/// <summary>A squad command with its argument and its sender's profile id.</summary>
public readonly record struct SendData(int senderID, Command command, object? data);
