/*
 * Keeps a rolling list of timed moves and prints it with a finding whose kind and wording are new.
 * Find passes its message on to Note, so findings stand among the moves too.
 */
using System.Text.RegularExpressions;

namespace Jorvat.Playtest.Weather;

/// <summary>Keeps the last moves of one seed, and what was found to be wrong.</summary>
sealed partial class Logbook(TimeProvider clock, string title, Action<string> print, bool isVerbose)
{
    const int MovesShown = 30;

    readonly Queue<string> moves = [];
    readonly HashSet<string> known = [];
    readonly long start = clock.GetTimestamp();

    public int Findings => known.Count;

    public void Note(string move)
    {
        var line = $"{clock.GetElapsedTime(start):d\\.hh\\:mm\\:ss} {move}";
        moves.Enqueue(line);
        if (moves.Count > MovesShown)
            moves.Dequeue();
        if (isVerbose)
            print(line);
    }

    /// <summary>Tells the same fault only once.</summary>
    public void Find(string kind, string what)
    {
        // Figures become # before the lookup, so "sees 1.5 cans" and "sees 2 cans" count as one
        // finding. Only the first line of the text decides.
        if (known.Add($"{kind}: {Figures().Replace(what.Split('\n')[0], "#")}"))
            print($"\nFOUND {title}, {kind}: {what}\nThe last moves:\n  {string.Join("\n  ", moves)}\n");
        Note($"({kind}: {what.Split('\n')[0]})");
    }

    [GeneratedRegex(@"\d+([.,:]\d+)*")]
    private static partial Regex Figures();
}
