namespace Jorvat.Game.Foundation;

/// <summary>An event that may travel between players, and what makes one fit to be heard.</summary>
public interface IPeerMessage
{
    EventId Id { get; }

    /// <summary>Whether some values are refused whoever sends them.</summary>
    bool HasBounds { get; }

    /// <summary>Whether an event that has just arrived was its sender's to send, in bounds and not one too many.</summary>
    bool Admits(EventInfo message);
}
