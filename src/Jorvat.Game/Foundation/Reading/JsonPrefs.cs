/*
 * Navigates a decoded tree of dictionaries and lists. BeginGroup and EndGroup move a current node,
 * and keys are resolved from that node, not from the top. The typed reads go through TryFind,
 * which splits the key and walks the tree with LValue, and then convert the leaf. Since the
 * current group is shared state, each reader should close the segments it opened.
 */
using System.Diagnostics.CodeAnalysis;

namespace Jorvat.Game.Foundation;

/// <summary>Reads a decoded JSON tree by "/"-separated paths; whatever is missing or unfit reads as a default.</summary>
public sealed class JsonPrefs
{
    /// <summary>
    /// The whole tree; ToString and GetDataAsDictionary use it whatever group is open.
    /// </summary>
    readonly object? m_data;
    readonly List<string> m_prefix = [];
    /// <summary>
    /// The node that m_prefix leads to, or null if the path does not exist. It must be looked up
    /// again whenever m_prefix changes.
    /// </summary>
    object? m_root;

    public JsonPrefs(string? text)
        : this(Decode(text)) { }

    /// <summary>Wraps a decoded tree without copying it.</summary>
    public JsonPrefs(object? tree) => m_data = m_root = tree;

    public override string ToString() => m_data.ToJsonString();

    public Dictionary<string, object?>? GetDataAsDictionary() => m_data as Dictionary<string, object?>;

    public List<string> ChildGroups() => Children(containers: true);

    public List<string> ChildKeys() => Children(containers: false);

    public string Group() => m_prefix.Count > 0 ? m_prefix[^1] : "";

    /// <summary>
    /// "a/b" opens two segments and so needs two calls of EndGroup. A path that does not exist is
    /// opened as well, and reads in it give defaults. An empty prefix opens nothing.
    /// </summary>
    public void BeginGroup(string? prefix)
    {
        if (!TestKey(prefix, out var segments))
            return;
        m_prefix.AddRange(segments);
        LValue(m_data, m_prefix, out m_root);
    }

    /// <summary>Closes one segment, also when <see cref="BeginGroup"/> opened several at once.</summary>
    public void EndGroup()
    {
        if (m_prefix.Count == 0)
            return;
        m_prefix.RemoveAt(m_prefix.Count - 1);
        // Nodes have no link to their parent, so the shorter path is walked again from the top.
        LValue(m_data, m_prefix, out m_root);
    }

    public bool Contains(string? key) => TryFind(key, out _);

    /// <summary>
    /// The default is for a path that is not found; a member that holds null is found and returns
    /// null.
    /// </summary>
    public object? Value(string? key, object? defaultValue = null) =>
        TryFind(key, out var value) ? value : defaultValue;

    public bool ValueBool(string? key, bool defaultValue = false) => Read(key, defaultValue);

    public int ValueInt(string? key, int defaultValue = 0) => Read(key, defaultValue);

    public long ValueLong(string? key, long defaultValue = 0) => Read(key, defaultValue);

    public float ValueFloat(string? key, float defaultValue = 0) => Read(key, defaultValue);

    /// <summary>Also reads a text with a decimal comma.</summary>
    public double ValueDouble(string? key, double defaultValue = 0)
    {
        // "1,5" becomes "1.5" and reads as 1.5, whereas ValueFloat rejects the comma and returns
        // its default.
        var value = Value(key, defaultValue);
        return Converted(value is string text ? text.Replace(',', '.') : value, defaultValue);
    }

    public string ValueString(string? key, string? defaultValue = "") => JsonValues.Text(Value(key, defaultValue));

    /// <summary>
    /// The list found is the tree's own, so changes to it show in later reads; the empty one is new
    /// and belongs to no tree.
    /// </summary>
    public List<object?> ValueObjectList(string? key) => Value(key) as List<object?> ?? [];

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public List<object?>? ValueObjectList(string? key, List<object?>? defaultValue) =>
        Value(key) as List<object?> ?? defaultValue;

    public Dictionary<string, object?> ValueObjectDict(string? key) => Value(key) as Dictionary<string, object?> ?? [];

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public Dictionary<string, object?>? ValueObjectDict(string? key, Dictionary<string, object?>? defaultValue) =>
        Value(key) as Dictionary<string, object?> ?? defaultValue;

    static object? Decode(string? text)
    {
        var tree = Json.Parse(text);
        if (tree is null)
            Log.Warning($"JsonPrefs: Deserialized data is null, {text}");
        return tree;
    }

    T Read<T>(string? key, T defaultValue)
        where T : struct => TryFind(key, out var value) ? Converted(value, defaultValue) : defaultValue;

    /// <summary>
    /// A null that is present reads as zero or false, not as the given default: with a default of
    /// 5, null gives 0 and "abc" gives 5.
    /// </summary>
    static T Converted<T>(object? value, T defaultValue)
        where T : struct =>
        value is null ? default
        : JsonValues.TryConvert(value, out T converted) ? converted
        : defaultValue;

    bool TryFind(string? key, out object? value)
    {
        value = null;
        return TestKey(key, out var segments) && LValue(m_root, segments, out value);
    }

    static bool TestKey(string? key, out string[] segments)
    {
        // Empty segments are dropped, so "a//b" equals "a/b", and "/" alone has none and means the
        // current node.
        segments = key?.Split('/', StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (!string.IsNullOrEmpty(key))
            return true;
        Log.Error("JsonPrefs: Can't read empty or null key!");
        return false;
    }

    /// <summary>
    /// Takes one step down for each segment and fails at the first that does not fit, leaving null.
    /// No segments at all give the start itself.
    /// </summary>
    static bool LValue(object? start, IEnumerable<string> segments, out object? value)
    {
        value = start;
        foreach (var segment in segments)
        {
            switch (value)
            {
                case Dictionary<string, object?> members when members.TryGetValue(segment, out var member):
                    value = member;
                    break;
                // In a list the segment is a zero-based index: "items/0" is the first entry.
                case List<object?> items when int.TryParse(segment, out var index) && index >= 0 && index < items.Count:
                    value = items[index];
                    break;
                default:
                    value = null;
                    return false;
            }
        }
        return true;
    }

    /// <summary>
    /// Containers are groups and leaves are keys: {"a":1,"b":{}} has the key "a" and the group "b".
    /// Entries of a list are named by index, so the names work as path segments.
    /// </summary>
    List<string> Children(bool containers) =>
        m_root switch
        {
            Dictionary<string, object?> members =>
            [
                .. members.Keys.Where(name => IsContainer(members[name]) == containers),
            ],
            List<object?> items =>
            [
                .. items.Index().Where(at => IsContainer(at.Item) == containers).Select(at => $"{at.Index}"),
            ],
            _ => [],
        };

    static bool IsContainer(object? value) => value is Dictionary<string, object?> or List<object?>;
}
