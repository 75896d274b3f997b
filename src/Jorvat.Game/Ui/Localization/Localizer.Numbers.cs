using System.Globalization;
using System.Text.RegularExpressions;

namespace Jorvat.Game.Ui;

// Words that change with a number.
public sealed partial class Localizer
{
    [GeneratedRegex(@"\{([^{}]*\|[^{}]*)\}")]
    private static partial Regex PluralForms { get; }

    /// <summary>Such as "3rd place". A place without a text of its own takes the common one.</summary>
    public static string GetPlaceText(int place) =>
        ContainsKey($"Place_{place}") ? GetText($"Place_{place}") : GetText("Place", place);

    /// <summary>Leaves of each "{day|days}" the form that goes with the count.</summary>
    static string WithPlurals(string text, object? count)
    {
        var number = long.TryParse($"{count}", CultureInfo.InvariantCulture, out var whole) ? whole : 0;
        return PluralForms.Replace(text, forms => FormFor(Math.Abs(number), forms.Groups[1].Value.Split('|')));
    }

    /// <summary>Three forms follow the Russian rule.</summary>
    static string FormFor(long count, string[] forms) =>
        forms.Length == 2
            ? forms[count == 1 ? 0 : 1]
            : (count % 100, count % 10) switch
            {
                (>= 11 and <= 14, _) => forms[2],
                (_, 1) => forms[0],
                (_, >= 2 and <= 4) => forms[1],
                _ => forms[2],
            };
}
