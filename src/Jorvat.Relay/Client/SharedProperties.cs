using Jorvat.Relay.Rooms;

namespace Jorvat.Relay.Client;

/// <summary>A table that shows own writes at once and still ends up as the relay's.</summary>
sealed class SharedProperties
{
    readonly Dictionary<string, int> writesUnderWay = [];

    public PropertyTable Table { get; } = [];

    public void Write(PropertyTable changes)
    {
        foreach (var key in changes.Keys)
            writesUnderWay[key] = writesUnderWay.GetValueOrDefault(key) + 1;
        Table.Merge(changes);
    }

    /// <summary>Applies changes from the relay, first taking out those that an own write is about to replace.</summary>
    public void Receive(PropertyTable changes, bool isEcho)
    {
        foreach (var key in changes.Keys)
        {
            if (!writesUnderWay.TryGetValue(key, out var writes))
                continue;
            if (isEcho && writes == 1)
            {
                writesUnderWay.Remove(key);
                continue;
            }
            if (isEcho)
                writesUnderWay[key] = writes - 1;
            changes.Remove(key);
        }
        Table.Merge(changes);
    }

    public void ForgetWrites() => writesUnderWay.Clear();
}
