using System.Globalization;
using System.Text.RegularExpressions;

namespace Jorvat.Playtest.Weather;

/// <summary>The texts that a tour has seen, in a form that can be compared with those of another moment.</summary>
sealed partial class Sights
{
    /// <summary>Seconds. From a day on, a countdown shows full hours only.</summary>
    const long Tolerance = 4000;

    readonly Dictionary<string, string> texts = [];

    /// <param name="balances">What belongs to the purse, which is looked at elsewhere.</param>
    public Sights(IEnumerable<string> notes, params int[] balances)
    {
        string[] money = [.. balances.Select(amount => amount.ToString("N0", CultureInfo.InvariantCulture))];
        foreach (var note in notes.Select(note => note.Split('\t')).Where(note => !money.Contains(note[1])))
            texts[Unique(note[0])] = Timer().Replace(note[1], "(time)");
    }

    /// <summary>What stands in the same place in both, and reads otherwise.</summary>
    public List<string> DifferencesTo(Sights later) =>
        [
            .. texts
                .Where(sight => later.texts.TryGetValue(sight.Key, out var text) && !AreAlike(sight.Value, text))
                .Select(sight => $"{sight.Key} \"{sight.Value}\" became \"{later.texts[sight.Key]}\""),
        ];

    static bool AreAlike(string text, string later) =>
        End().Replace(text, "") == End().Replace(later, "")
        && End()
            .Matches(text)
            .Zip(End().Matches(later))
            .All(ends => Math.Abs(Unix(ends.First) - Unix(ends.Second)) < Tolerance);

    static long Unix(Match end) => long.Parse(end.Groups[1].Value, CultureInfo.InvariantCulture);

    /// <summary>Rows have the same names.</summary>
    string Unique(string place)
    {
        var number = 1;
        while (texts.ContainsKey($"{place} {number}"))
            number++;
        return $"{place} {number}";
    }

    /// <summary>A timer of minutes goes on, and may begin anew, so any two readings of it are alike.</summary>
    [GeneratedRegex(@"\d+:\d\d(:\d\d)?")]
    private static partial Regex Timer();

    [GeneratedRegex($@"\({Countdowns.Mark} (\d+)\)")]
    private static partial Regex End();
}
