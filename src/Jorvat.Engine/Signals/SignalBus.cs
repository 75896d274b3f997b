using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Signals;

/// <summary>Delivers signals at once to those who subscribed to their exact class. A listener cannot break the sender.</summary>
public sealed class SignalBus
{
    readonly Dictionary<Type, List<Delegate>> listeners = [];

    public void Declare(Type signal) => listeners.TryAdd(signal, []);

    public bool IsDeclared<T>() => listeners.ContainsKey(typeof(T));

    public void Subscribe<T>(Action<T> listener) => ListenersOf<T>().Add(listener);

    public void Subscribe<T>(Action listener) => ListenersOf<T>().Add(listener);

    public void Unsubscribe<T>(Action<T> listener) => ListenersOf<T>().Remove(listener);

    public void Unsubscribe<T>(Action listener) => ListenersOf<T>().Remove(listener);

    /// <exception cref="InvalidOperationException">The class was not declared.</exception>
    public void Fire<T>(T signal)
    {
        foreach (var listener in ListenersOf<T>().ToArray())
        {
            if (listener is Action<T> withSignal)
                Log.Guard(withSignal, signal);
            else
                Log.Guard((Action)listener);
        }
    }

    /// <summary>Does nothing for a class that was not declared.</summary>
    public void TryFire<T>(T signal)
    {
        if (IsDeclared<T>())
            Fire(signal);
    }

    List<Delegate> ListenersOf<T>() =>
        listeners.GetValueOrDefault(typeof(T))
        ?? throw new InvalidOperationException($"The signal {typeof(T).Name} was not declared.");
}
