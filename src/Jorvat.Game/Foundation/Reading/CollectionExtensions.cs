/*
 * Looks up a member by key and converts it to the type asked for, with enumerations parsed from
 * their text and everything else left to JsonValues. Extract reports success and ExtractOrDefault
 * builds on it.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Typed reads of one member of a decoded JSON object, and random picks.</summary>
public static class CollectionExtensions
{
    /// <summary>Reads a member into <paramref name="output"/>, which a failed read leaves as it was.</summary>
    public static bool Extract<T>(
        this Dictionary<string, object?> dict,
        string key,
        ref T output,
        bool necessary = true
    )
    {
        if (!dict.TryGetValue(key, out var value))
        {
            if (necessary)
                Log.Error($"Dictionary parsing error. No value with key '{key}'");
            return false;
        }
        if (typeof(T).IsEnum)
            return TryReadEnum(value, ref output);
        if (JsonValues.TryConvert<T>(value, out var converted))
        {
            output = converted;
            return true;
        }
        if (necessary)
            Log.Error(
                $"Dictionary parsing error. Value with key '{key}' is {value?.GetType().Name ?? "null"}, {typeof(T).Name} expected."
            );
        return false;
    }

    /// <summary>
    /// The parameter itself is the output, so a failed read returns it untouched, and nothing is
    /// logged for it.
    /// </summary>
    public static T ExtractOrDefault<T>(this Dictionary<string, object?> dict, string key, T defaultValue = default!)
    {
        dict.Extract(key, ref defaultValue, necessary: false);
        return defaultValue;
    }

    /// <summary>
    /// The list must not be empty; GetRandomItemOrDefault covers that case.
    /// </summary>
    public static T GetRandomItem<T>(this IReadOnlyList<T> items) => items[Rng.Source.Next(items.Count)];

    public static T? GetRandomItemOrDefault<T>(this IReadOnlyList<T> items) =>
        items.Count > 0 ? items.GetRandomItem() : default;

    public static string ToJsonString(this object? tree) => Json.Write(tree);

    static bool TryReadEnum<T>(object? value, ref T output)
    {
        // Names match in any case, and numbers are read through their text: 2 gives the member
        // with value 2, and a number without a member is accepted too.
        if (!Enum.TryParse(typeof(T), JsonValues.Text(value), ignoreCase: true, out var member))
            return false;
        output = (T)member;
        return true;
    }
}
