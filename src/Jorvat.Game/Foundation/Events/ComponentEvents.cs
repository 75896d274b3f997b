namespace Jorvat.Game.Foundation;

/// <summary>
/// Subscriptions that end by themselves when their component is destroyed. The handler's parameter says what the event
/// carries: a number, a flag, a text, or its values by name.
/// </summary>
public static class ComponentEvents
{
    public static void Listen(
        this Component owner,
        EventId id,
        Action handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    ) => owner.Listen(id, (_, _) => handler(), priority);

    public static void Listen<T>(
        this Component owner,
        EventId id,
        Action<T> handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    )
        where T : struct, INotice<T> => owner.Listen(id, Unpacking.For(handler), priority);

    public static void Listen(
        this Component owner,
        EventId id,
        Action<int> handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    ) => owner.Listen(id, Unpacking.For(handler), priority);

    public static void Listen(
        this Component owner,
        EventId id,
        Action<bool> handler,
        int priority = Dispatcher.NORMAL_PRIORITY
    ) => owner.Listen(id, Unpacking.For(handler), priority);

    public static void Listen(this Component owner, EventId id, Action<string> handler) =>
        owner.Listen(id, Unpacking.For(handler));

    /// <summary>For a number that stands for one of a few things.</summary>
    public static void Listen<T>(this Component owner, EventId id, Action<T> handler)
        where T : struct, Enum => owner.Listen(id, Unpacking.ForChoice(handler));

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
