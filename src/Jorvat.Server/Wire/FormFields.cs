using System.Globalization;
using System.Net;
using System.Text;

namespace Jorvat.Server.Wire;

/// <summary>
/// The fields of a form or query, each decoded when it is asked for. A name may repeat; the first value counts. A bad field
/// refuses the call.
/// </summary>
sealed class FormFields
{
    /// <summary>More than a body can hold of battle reports, the one field that is repeated. The rest is not read.</summary>
    public const int MaxFields = 4096;

    readonly ILookup<string, ArraySegment<byte>> fields;
    readonly Dictionary<string, string> texts = [];

    public FormFields(string query)
        : this(Encoding.UTF8.GetBytes(query.TrimStart('?'))) { }

    public FormFields(ArraySegment<byte> encoded) =>
        fields = Split(encoded).ToLookup(field => field.Name, field => field.Value);

    /// <summary>The field's value; empty when it is missing.</summary>
    public string this[string name] =>
        texts.TryGetValue(name, out var text) ? text : texts[name] = fields[name].Select(TextOf).FirstOrDefault("");

    /// <summary>The field's value, for what is too large to be made a text in between.</summary>
    public byte[] Bytes(string name) => fields[name].Select(Decode).FirstOrDefault([]);

    public T Number<T>(string name)
        where T : struct, IBinaryInteger<T> =>
        T.TryParse(this[name], CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal();

    public int Id(string name) => Number<int>(name);

    /// <summary>None when the field is left out.</summary>
    public int? Optional(string name) => this[name] == "" ? null : Number<int>(name);

    public T Json<T>(string name) => Read<T>(this[name]);

    public List<T> JsonList<T>(string name) => [.. fields[name].Select(TextOf).Select(Read<T>)];

    static List<(string Name, ArraySegment<byte> Value)> Split(ArraySegment<byte> encoded)
    {
        List<(string, ArraySegment<byte>)> found = [];
        foreach (var range in encoded.AsSpan().Split((byte)'&'))
        {
            if (found.Count == MaxFields)
                break;
            var field = encoded[range];
            if (field.AsSpan().IndexOf((byte)'=') is var end and >= 0)
                found.Add((TextOf(field[..end]), field[(end + 1)..]));
        }
        return found;
    }

    static byte[] Decode(ArraySegment<byte> value) =>
        WebUtility.UrlDecodeToBytes(value.Array, value.Offset, value.Count) ?? [];

    static string TextOf(ArraySegment<byte> value) => Encoding.UTF8.GetString(Decode(value));

    static T Read<T>(string json)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, WireJson.Options) ?? throw new Refusal();
        }
        catch (JsonException)
        {
            throw new Refusal();
        }
    }
}
