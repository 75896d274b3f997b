namespace Jorvat.Game.Foundation;

/// <summary>The subscriptions of a listener that is no component, kept so that it can end them together.</summary>
/// <seealso cref="ComponentEvents"/>
public sealed class EventSubscriptions
{
    readonly List<(EventId Id, Dispatcher.EventSubscribeHandler Handler)> made = [];

    /// <summary>The handler is called only with a payload of its own kind.</summary>
    public void Listen<T>(EventId id, Action<T> handler)
        where T : EventInfo
    {
        var unpacking = Unpacking(handler);
        made.Add((id, unpacking));
        Dispatcher.Subscribe(id, unpacking);
    }

    public void Clear()
    {
        foreach (var (id, handler) in made)
            Dispatcher.Unsubscribe(id, handler);
        made.Clear();
    }

    internal static Dispatcher.EventSubscribeHandler Unpacking<T>(Action<T> handler)
        where T : EventInfo =>
        (id, info) =>
        {
            if (info is T payload)
                handler(payload);
            else
                Log.Warning($"{id} came with {info?.GetType().Name ?? "nothing"}, where {typeof(T).Name} is expected.");
        };
}
