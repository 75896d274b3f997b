namespace Jorvat.Relay.Rooms;

/// <summary>Who in a room gets an event or a remote call.</summary>
public enum Receivers : byte
{
    Others,
    All,
    Master,

    /// <summary>The actors that the message names.</summary>
    Listed,
}
