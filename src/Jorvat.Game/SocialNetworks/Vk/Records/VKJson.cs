/*
 * Gives the record classes typed access to decoded JSON. Object and Array check the shape, Member
 * demands that a key exists, and Text and Number build on Member. The FormatException they throw
 * is caught in BaseVKRequest, which turns it into an ordinary failure of the request.
 */
using System.Globalization;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Reads decoded answers strictly: whatever is missing or of another kind is a <see cref="FormatException"/>.</summary>
static class VKJson
{
    public static Dictionary<string, object?> Object(object? value) =>
        value as Dictionary<string, object?> ?? throw new FormatException("An object was expected.");

    public static List<object?> Array(object? value) =>
        value as List<object?> ?? throw new FormatException("An array was expected.");

    /// <summary>
    /// One unreadable item fails the whole list; nothing is skipped.
    /// </summary>
    public static List<T> ListOf<T>(object? value, Func<Dictionary<string, object?>, T> read) =>
        Array(value).ConvertAll(item => read(Object(item)));

    /// <summary>
    /// Parses the value's text, so the range is that of T: 3000000000 fails as an int but passes as
    /// a long.
    /// </summary>
    public static T Parse<T>(object? value)
        where T : struct, IBinaryInteger<T> =>
        T.TryParse(JsonValues.Text(value), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException("A whole number was expected.");

    public static object? Member(this Dictionary<string, object?> data, string key) =>
        data.TryGetValue(key, out var value) ? value : throw new FormatException($"'{key}' is missing.");

    public static string Text(this Dictionary<string, object?> data, string key) => JsonValues.Text(data.Member(key));

    public static int Number(this Dictionary<string, object?> data, string key) => Parse<int>(data.Member(key));

    /// <summary>
    /// Forgives a missing key alone. A key that is present is read as strictly as by Text.
    /// </summary>
    public static string? OptionalText(this Dictionary<string, object?> data, string key) =>
        data.ContainsKey(key) ? data.Text(key) : null;

    /// <summary>
    /// A result of 0 can mean either a missing key or a sent 0.
    /// </summary>
    public static int OptionalNumber(this Dictionary<string, object?> data, string key) =>
        data.ContainsKey(key) ? data.Number(key) : 0;
}
