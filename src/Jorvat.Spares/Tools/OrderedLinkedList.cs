namespace Jorvat.Spares.Tools;

/// <summary>A list that keeps itself in ascending order; equal values stay in the order they were added.</summary>
public sealed class OrderedLinkedList<T> : IEnumerable<T>
    where T : IComparable<T>
{
    readonly LinkedList<T> list = [];

    public void Add(T value)
    {
        var before = list.Last;
        while (before is not null && before.Value.CompareTo(value) > 0)
            before = before.Previous;
        if (before is null)
            list.AddFirst(value);
        else
            list.AddAfter(before, value);
    }

    public bool Contains(T value) => list.Contains(value);

    public void Clear() => list.Clear();

    public IEnumerator<T> GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
