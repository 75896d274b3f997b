using System.Diagnostics.CodeAnalysis;

namespace Jorvat.Relay.Rooms;

/// <summary>Properties of a room or a player. In a table of changes, null removes its key.</summary>
public sealed class PropertyTable : Dictionary<string, object?>
{
    public PropertyTable() { }

    public PropertyTable(IEnumerable<KeyValuePair<string, object?>> source)
        : base(source) { }

    /// <summary>False also for a value of another type: peers write these tables, so nothing is cast blindly.</summary>
    public bool TryGet<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        if (TryGetValue(key, out var stored) && stored is T typed)
        {
            value = typed;
            return true;
        }
        value = default;
        return false;
    }

    [return: NotNullIfNotNull(nameof(fallback))]
    public T? Get<T>(string key, T? fallback = default) => TryGet<T>(key, out var value) ? value : fallback;

    public override string ToString() => $"{{{string.Join(", ", this.Select(pair => $"{pair.Key}={pair.Value}"))}}}";

    internal void Merge(PropertyTable changes)
    {
        // A caller may hand the table itself back as its changes, and removing is the one edit that is safe meanwhile.
        foreach (var (key, value) in changes)
            if (value is null)
                Remove(key);
            else if (changes != this)
                this[key] = value;
    }
}
