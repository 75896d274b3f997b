using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Jorvat.Game.Foundation;

/// <summary>Converts the leaves of a decoded JSON tree, always under the invariant culture.</summary>
static class JsonValues
{
    public static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public static bool TryConvert<T>(object? value, [MaybeNullWhen(false)] out T result)
    {
        try
        {
            result = (T)ConvertTo(typeof(T), value)!;
            return true;
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException)
        {
            result = default;
            return false;
        }
    }

    static object? ConvertTo(Type type, object? value) =>
        value switch
        {
            _ when type.IsInstanceOfType(value) => value,
            // The general conversion takes a comma for a group separator, and would read "0,25" as 25.
            string text when text.Contains(',') => throw new FormatException(),
            _ => Convert.ChangeType(value, type, CultureInfo.InvariantCulture),
        };
}
