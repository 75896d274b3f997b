namespace Jorvat.Game.Foundation;

/// <summary>
/// The values of an event, by name. An event with a single value needs none: it is sent and heard as that number,
/// flag or text.
/// </summary>
public interface INotice<TSelf>
    where TSelf : struct, INotice<TSelf>
{
    /// <summary>Null for a payload that does not hold these values.</summary>
    static abstract TSelf? Of(EventInfo? info);

    EventInfo Pack();
}
