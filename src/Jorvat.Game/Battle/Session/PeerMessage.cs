namespace Jorvat.Game.Battle;

/// <summary>One row of <see cref="PeerMessages"/>, whose values are a <typeparamref name="T"/>.</summary>
/// <param name="ration">Null where the receiver has nothing to fear from many.</param>
sealed class PeerMessage<T>(
    EventId id,
    Func<EventInfo, T?> read,
    Func<T, Peer, bool> mayCome,
    Func<T, bool> isInBounds,
    PeerAllowance? ration
) : IPeerMessage
    where T : struct
{
    public EventId Id => id;

    public bool HasBounds => isInBounds != PeerMessages.Anything;

    public bool Admits(EventInfo message)
    {
        var sender = new Peer(message.Sender);
        if (ration?.Admits(sender.ActorNumber) == false)
            return false;
        if (read(message) is { } values && isInBounds(values) && mayCome(values, sender))
            return true;

        DT.LogWarning("Dropped {0} from actor {1}: not his to send, or out of bounds.", id, sender.ActorNumber);
        return false;
    }
}
