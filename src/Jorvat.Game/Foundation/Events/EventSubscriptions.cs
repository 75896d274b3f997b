namespace Jorvat.Game.Foundation.Events;

/// <summary>One listener's subscriptions to the <see cref="Dispatcher"/>, kept so that they can end together.</summary>
public sealed class EventSubscriptions
{
    readonly List<(EventId Id, Dispatcher.EventSubscribeHandler Handler)> made = [];

    public void On(EventId id, Action handler, int priority = Dispatcher.NORMAL_PRIORITY) =>
        Subscribe(id, (_, _) => handler(), priority);

    /// <summary>The handler is called only with a payload of its own kind.</summary>
    public void On<T>(EventId id, Action<T> handler, int priority = Dispatcher.NORMAL_PRIORITY)
        where T : EventInfo =>
        Subscribe(
            id,
            (_, info) =>
            {
                if (info is T payload)
                    handler(payload);
            },
            priority
        );

    public void Clear()
    {
        foreach (var (id, handler) in made)
            Dispatcher.Unsubscribe(id, handler);
        made.Clear();
    }

    public void Subscribe(
        EventId id,
        Dispatcher.EventSubscribeHandler handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    )
    {
        made.Add((id, handler));
        Dispatcher.Subscribe(id, handler, priority);
    }
}
