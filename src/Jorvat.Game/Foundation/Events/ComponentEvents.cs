namespace Jorvat.Game.Foundation;

/// <summary>Subscriptions that end by themselves when their component is destroyed.</summary>
public static class ComponentEvents
{
    public static void Listen(
        this Component owner,
        EventId id,
        Action handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    ) => owner.Listen(id, (_, _) => handler(), priority);

    /// <summary>The handler is called only with a payload of its own kind.</summary>
    public static void Listen<T>(
        this Component owner,
        EventId id,
        Action<T> handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    )
        where T : EventInfo => owner.Listen(id, EventSubscriptions.Unpacking(handler), priority);

    public static void Listen(
        this Component owner,
        EventId id,
        Dispatcher.EventSubscribeHandler handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    )
    {
        Dispatcher.Subscribe(id, handler, priority);
        owner.Lifetime.Register(() => Dispatcher.Unsubscribe(id, handler));
    }
}
