using System.Globalization;
using System.Net;
using System.Text;

namespace Jorvat.Server.Wire;

/// <summary>The fields of a form or query. A name may repeat; the first value counts. A bad field refuses the call.</summary>
sealed class FormFields(string encoded)
{
    /// <summary>More than a body can hold of battle reports, the one field that is repeated. The rest is not read.</summary>
    public const int MaxFields = 4096;

    readonly ILookup<string, string> fields = encoded
        .TrimStart('?')
        .Split('&', MaxFields + 1)
        .Take(MaxFields)
        .Select(field => field.Split('=', 2))
        .Where(pair => pair.Length == 2)
        .ToLookup(pair => WebUtility.UrlDecode(pair[0]), pair => WebUtility.UrlDecode(pair[1]));

    public static FormFields Parse(byte[] body) => new(Encoding.UTF8.GetString(body));

    /// <summary>The field's value; empty when it is missing.</summary>
    public string this[string name] => fields[name].FirstOrDefault("");

    public T Number<T>(string name)
        where T : struct, IBinaryInteger<T> =>
        T.TryParse(this[name], CultureInfo.InvariantCulture, out var number) ? number : throw new Refusal();

    public int Id(string name) => Number<int>(name);

    /// <summary>None when the field is left out.</summary>
    public int? Optional(string name) => this[name] == "" ? null : Number<int>(name);

    public T Json<T>(string name) => Read<T>(this[name]);

    public List<T> JsonList<T>(string name) => [.. fields[name].Select(Read<T>)];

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
