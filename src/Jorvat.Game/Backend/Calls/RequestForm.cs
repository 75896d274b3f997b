using System.Globalization;
using System.Text;

namespace Jorvat.Game.Backend;

/// <summary>The fields of a form post, in order. A name may occur more than once.</summary>
public sealed class RequestForm
{
    const string Reserved = "\"`@&;:<>=?'/\\!#%+$,{}|^[]";

    readonly List<(string Name, string Value)> fields = [];

    /// <summary>The text that is sent, and signed.</summary>
    public string Body => string.Join('&', fields.Select(entry => $"{Encode(entry.Name)}={Encode(entry.Value)}"));

    public static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public RequestForm Add(string name, object? value)
    {
        fields.Add((name, TextOf(value)));
        return this;
    }

    static string Encode(string text)
    {
        var encoded = new StringBuilder(text.Length);
        foreach (var unit in Encoding.UTF8.GetBytes(text))
        {
            if (unit is <= (byte)' ' or > (byte)'~' || Reserved.Contains((char)unit))
                encoded.Append(CultureInfo.InvariantCulture, $"%{unit:x2}");
            else
                encoded.Append((char)unit);
        }
        return encoded.ToString();
    }
}
