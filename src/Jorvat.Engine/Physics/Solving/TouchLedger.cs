/*
 * Remembers touching pairs from step to step and turns the changes into hooks. During a step Note
 * and Prolong mark pairs as seen; Report then tells the marked ones, ends the others and clears
 * the marks. Ended pairs are kept for reuse.
 */
namespace Jorvat.Engine.Physics;

/// <summary>Compares the pairs of this step with those of the last, so every enter gets one exit however the pair ends.</summary>
static class TouchLedger
{
    static readonly List<TouchingPair> pairs = [];
    static readonly Dictionary<(int, int), TouchingPair> current = [];
    static readonly Stack<TouchingPair> spare = [];

    public static TouchingPair Note(Collider a, Collider b)
    {
        // A pair that is no longer intact loses its key to a new one but stays in the list, so
        // Report still sends its exit.
        if (!current.TryGetValue(TouchingPair.KeyOf(a, b), out var pair) || !pair.IsIntact)
        {
            pair = spare.TryPop(out var reused) ? reused : new TouchingPair();
            pair.Begin(a, b);
            current[pair.Key] = pair;
            pairs.Add(pair);
        }
        pair.IsSeen = true;
        return pair;
    }

    /// <summary>Keeps a pair touching that already does.</summary>
    public static void Prolong(Collider a, Collider b)
    {
        if (current.TryGetValue(TouchingPair.KeyOf(a, b), out var pair) && pair.IsIntact)
            pair.IsSeen = true;
    }

    public static void Report()
    {
        var kept = 0;
        for (var i = 0; i < pairs.Count; i++)
        {
            var pair = pairs[i];
            if (!pair.IsSeen || !pair.IsIntact)
            {
                End(pair);
                continue;
            }
            pairs[kept++] = pair;
            pair.IsSeen = false;
            pair.ReportTouch();
        }
        pairs.RemoveRange(kept, pairs.Count - kept);
    }

    static void End(TouchingPair pair)
    {
        // Note may have given the key to a successor already, which must remain.
        if (current.GetValueOrDefault(pair.Key) == pair)
            current.Remove(pair.Key);
        pair.ReportEnd();
        spare.Push(pair);
    }
}
