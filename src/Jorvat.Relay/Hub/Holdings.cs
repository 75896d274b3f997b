using System.Net;

namespace Jorvat.Relay.Hub;

/// <summary>
/// Shares out whatever can run out, such as rooms or connections. No address may hold more of it than it leaves to all others.
/// If one would, or if nothing is left, whoever holds most makes room, and what has been idle longest goes first. What is in
/// use is never taken away.
/// </summary>
/// <param name="inAll">How many there are.</param>
/// <param name="ofOneAddress">The most that one address may hold, even if plenty is left.</param>
/// <param name="idleSince">Given one and the time, tells since when nobody has used it. Null while it is in use.</param>
/// <param name="grace">The seconds for which what is idle is safe from somebody who holds as much.</param>
public sealed class Holdings<T>(int inAll, int ofOneAddress, Func<T, double, double?> idleSince, double grace = 0)
    where T : class
{
    readonly Dictionary<T, IPAddress> homes = [];
    readonly Dictionary<IPAddress, HashSet<T>> held = [];

    public IReadOnlyCollection<T> All => homes.Keys;

    public bool Contains(T item) => homes.ContainsKey(item);

    public void Add(IPAddress home, T item)
    {
        homes.Add(item, home);
        if (!held.TryGetValue(home, out var items))
            held[home] = items = [];
        items.Add(item);
    }

    /// <summary>What has to go for one that has just been added, if anything. That may be the new one itself.</summary>
    public T? DisplacedBy(T added, double now)
    {
        var (leaving, most, since) = (added, held[homes[added]].Count, now - grace);
        if (most <= Math.Min(ofOneAddress, inAll + 1 - homes.Count))
            return null;
        foreach (var items in held.Values)
        {
            if (items.Count < most)
                continue;
            foreach (var item in items)
            {
                if (item == added || idleSince(item, now) is not { } idle)
                    continue;
                if (items.Count > most || idle < since || (idle == since && leaving == added))
                    (leaving, most, since) = (item, items.Count, idle);
            }
        }
        return leaving;
    }

    public bool Remove(T removed)
    {
        if (!homes.Remove(removed, out var home))
            return false;
        held[home].Remove(removed);
        if (held[home].Count == 0)
            held.Remove(home);
        return true;
    }
}
