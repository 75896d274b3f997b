namespace Jorvat.Game.Foundation;

/// <summary>The subscriptions of a listener that is no component, kept so that it can end them together.</summary>
/// <seealso cref="ComponentEvents"/>
public sealed class EventSubscriptions
{
    readonly List<(EventId Id, Dispatcher.EventSubscribeHandler Handler)> made = [];

    public void Listen<T>(EventId id, Action<T> handler)
        where T : struct, INotice<T> => Subscribe(id, Unpacking.For(handler));

    public void Listen(EventId id, Action<int> handler) => Subscribe(id, Unpacking.For(handler));

    public void Clear()
    {
        foreach (var (id, handler) in made)
            Dispatcher.Unsubscribe(id, handler);
        made.Clear();
    }

    void Subscribe(EventId id, Dispatcher.EventSubscribeHandler handler)
    {
        made.Add((id, handler));
        Dispatcher.Subscribe(id, handler);
    }
}
