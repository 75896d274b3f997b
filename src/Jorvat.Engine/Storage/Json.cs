/*
 * Turns JSON text into plain collections and back, so that callers can read and change values
 * without a fixed class for them. Parse builds the tree in ToTree and gives null for bad text
 * instead of throwing, while Write walks the tree with a second, private Write that calls itself
 * for nested values. Numbers and other texts pass through TextOf with the invariant culture, so
 * the output does not depend on the language of the machine.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Jorvat.Engine.Storage;

/// <summary>
/// JSON as a tree that can be changed: <c>Dictionary&lt;string, object?&gt;</c> in document order,
/// <c>List&lt;object?&gt;</c>, long, double, bool, string and null.
/// </summary>
public static class Json
{
    static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Null for a text that is no JSON.</summary>
    public static object? Parse(string? text)
    {
        try
        {
            // A null text is parsed as an empty one, which is no JSON and so ends as null. The
            // JSON literal null gives null as well, so a caller cannot tell it from damaged text.
            using var document = JsonDocument.Parse(text ?? "");
            return ToTree(document.RootElement);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>
    /// Valid JSON whose root is an array or a single value also gives null here.
    /// </summary>
    public static Dictionary<string, object?>? ParseObject(string? text) => Parse(text) as Dictionary<string, object?>;

    /// <summary>Takes any dictionary and any sequence. Enumeration values and unknown types are written as their text.</summary>
    public static string Write(object? tree)
    {
        var bytes = new ArrayBufferWriter<byte>();
        // The block must end before the bytes are read, since disposing the writer flushes what it
        // still holds.
        using (var writer = new Utf8JsonWriter(bytes, Compact))
            Write(writer, tree);
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }

    static object? ToTree(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var members = new Dictionary<string, object?>();
                // Assigning by key lets the last of several members with the same name win, where
                // Add would throw.
                foreach (var member in element.EnumerateObject())
                    members[member.Name] = ToTree(member.Value);
                return members;
            case JsonValueKind.Array:
                return element.EnumerateArray().Select(ToTree).ToList();
            case JsonValueKind.Number:
                // 5 becomes a long, 1.5 a double, and an integer too large for a long a rounded
                // double. Without the cast to object both branches would become double.
                return element.TryGetInt64(out var whole) ? whole : (object)element.GetDouble();
            case JsonValueKind.True or JsonValueKind.False:
                return element.GetBoolean();
            default:
                // Strings arrive here, and so does a JSON null, for which GetString gives null.
                return element.GetString();
        }
    }

    static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case sbyte or byte or short or ushort or int or uint or long or ulong:
                writer.WriteRawValue(TextOf(value));
                break;
            case float or double or decimal:
                writer.WriteRawValue(Fraction(value));
                break;
            // Must stand before the case for sequences: a dictionary is a sequence too and would
            // be written as an array of pairs.
            case IDictionary members:
                writer.WriteStartObject();
                foreach (DictionaryEntry member in members)
                {
                    writer.WritePropertyName(TextOf(member.Key));
                    Write(writer, member.Value);
                }
                writer.WriteEndObject();
                break;
            case IEnumerable items and not string:
                writer.WriteStartArray();
                foreach (var item in items)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            default:
                writer.WriteStringValue(TextOf(value));
                break;
        }
    }

    /// <summary>
    /// JSON has no NaN or infinity, so these are written as null; as raw text the writer would
    /// reject them.
    /// </summary>
    static string Fraction(object number) =>
        double.IsFinite(Convert.ToDouble(number, CultureInfo.InvariantCulture)) ? TextOf(number) : "null";

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
