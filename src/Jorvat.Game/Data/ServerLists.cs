namespace Jorvat.Game.Data;

/// <summary>Reads the lists of the server's documents so that one bad element costs only itself.</summary>
public static class ServerLists
{
    public static void ReadEach(IEnumerable<object?> elements, string kind, Action<Dictionary<string, object?>> read)
    {
        foreach (var element in elements)
        {
            if (element is Dictionary<string, object?> node)
                TryRead(kind, () => read(node));
            else
                Log.Error($"Skipped {kind}: it is not an object");
        }
    }

    public static bool TryRead(string kind, Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (Exception e)
            when (e
                    is ArgumentException
                        or FormatException
                        or InvalidCastException
                        or KeyNotFoundException
                        or OverflowException
            )
        {
            Log.Error($"Skipped {kind}: {e.Message}");
            return false;
        }
    }

    /// <summary>A reader over one member; it answers with defaults when the member is missing or no object.</summary>
    public static JsonPrefs Section(this JsonPrefs reader, string key) => new(reader.ValueObjectDict(key));
}
