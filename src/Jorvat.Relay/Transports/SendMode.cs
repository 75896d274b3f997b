namespace Jorvat.Relay.Transports;

/// <summary>What a transport promises for a message.</summary>
public enum SendMode
{
    /// <summary>It arrives once, in order with all other reliable messages.</summary>
    Reliable,

    /// <summary>It may be lost, and may overtake others.</summary>
    Unreliable,
}
