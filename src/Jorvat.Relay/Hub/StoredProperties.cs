using System.Text;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>Properties as the relay keeps them: still encoded, and limited in size.</summary>
sealed class StoredProperties(int maxBytes)
{
    /// <summary>What an entry is charged besides its key and value, so that many tiny ones fill the table too.</summary>
    const int EntryBytes = 16;

    static ReadOnlySpan<byte> Null => [(byte)ValueTag.Null];

    readonly Dictionary<string, byte[]> values = [];
    int usedBytes;

    /// <summary>Applies all the changes, or none if they would not fit.</summary>
    public bool TryMerge(Dictionary<string, byte[]> changes)
    {
        var needed = usedBytes;
        foreach (var (key, value) in changes)
            needed += SizeOf(key, value) - SizeOf(key, ValueOf(key));
        if (needed > maxBytes)
            return false;

        usedBytes = needed;
        foreach (var (key, value) in changes)
            if (Null.SequenceEqual(value))
                values.Remove(key);
            else
                values[key] = value;
        return true;
    }

    public ReadOnlySpan<byte> ValueOf(string key) => values.TryGetValue(key, out var value) ? value : Null;

    /// <summary>Those of the keys that are set, as far as they fit into so many bytes together.</summary>
    public List<string> Fitting(string[] keys, int bytes)
    {
        List<string> fitting = [];
        foreach (var key in keys)
        {
            if (SizeOf(key, ValueOf(key)) is not (> 0 and var size) || size > bytes)
                continue;
            fitting.Add(key);
            bytes -= size;
        }
        return fitting;
    }

    public WireWriter Write(WireWriter writer) => Write(writer, values.Keys);

    public WireWriter Write(WireWriter writer, IReadOnlyCollection<string> keys)
    {
        writer.Int(keys.Count);
        foreach (var key in keys)
            writer.Text(key).Block(ValueOf(key));
        return writer;
    }

    static int SizeOf(string key, ReadOnlySpan<byte> value) =>
        Null.SequenceEqual(value) ? 0 : EntryBytes + Encoding.UTF8.GetByteCount(key) + value.Length;
}
