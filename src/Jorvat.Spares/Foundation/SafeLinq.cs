/*
 * Wraps LINQ's Count, Max and Min, and puts one default element into an empty sequence before
 * looking for an extreme.
 */
namespace Jorvat.Spares.Foundation;

/// <summary>Sequence operations that answer an empty sequence with a default instead of failing.</summary>
public static class SafeLinq
{
    public static int Count<T>(IEnumerable<T> source, Func<T, bool> predicate) => source.Count(predicate);

    /// <summary>
    /// An empty sequence of int gives 0, which the caller cannot tell from a real maximum of 0.
    /// </summary>
    public static T? Max<T>(IEnumerable<T> source)
        where T : IComparable<T> => source.DefaultIfEmpty().Max();

    public static T? Min<T>(IEnumerable<T> source)
        where T : IComparable<T> => source.DefaultIfEmpty().Min();

    /// <summary>
    /// Compares the keys, not the values; an empty dictionary gives a pair of defaults.
    /// </summary>
    public static KeyValuePair<K, V> Max<K, V>(IDictionary<K, V> source)
        where K : IComparable<K> => source.DefaultIfEmpty().MaxBy(pair => pair.Key);

    public static KeyValuePair<K, V> Min<K, V>(IDictionary<K, V> source)
        where K : IComparable<K> => source.DefaultIfEmpty().MinBy(pair => pair.Key);
}
