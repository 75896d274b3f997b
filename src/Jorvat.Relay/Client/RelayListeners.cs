namespace Jorvat.Relay.Client;

/// <summary>The listeners of a client. They may come and go during a delivery, and one that fails stops no other.</summary>
public sealed class RelayListeners(Action<Exception> report)
{
    IRelayListener[] listeners = [];

    /// <summary>Tells which listeners have ended without being removed.</summary>
    public Predicate<IRelayListener> HasEnded { get; set; } = _ => false;

    /// <summary>A listener added during a delivery hears the next one first.</summary>
    public void Add(IRelayListener listener)
    {
        if (!Contains(listener))
            listeners = [.. listeners.Where(other => !HasEnded(other)), listener];
    }

    public void Remove(IRelayListener listener) =>
        listeners = Array.FindAll(listeners, other => !ReferenceEquals(other, listener));

    internal void Tell(Action<IRelayListener> news)
    {
        var atStart = listeners;
        foreach (var listener in atStart)
        {
            if (HasEnded(listener) || (listeners != atStart && !Contains(listener)))
                continue;
            try
            {
                news(listener);
            }
            catch (Exception failure)
            {
                report(failure);
            }
        }
    }

    bool Contains(IRelayListener listener) => Array.Exists(listeners, other => ReferenceEquals(other, listener));
}
