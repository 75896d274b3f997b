namespace Jorvat.Relay.Client;

/// <summary>A raised event, already decoded.</summary>
/// <param name="Sender">The actor number that the relay stamped on it.</param>
public readonly record struct RelayEvent(byte Code, object? Content, int Sender);
