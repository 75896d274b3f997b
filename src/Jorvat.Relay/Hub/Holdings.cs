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
    readonly Dictionary<T, Holder> held = [];
    readonly Dictionary<IPAddress, Holder> holders = [];

    public IReadOnlyCollection<T> All => held.Keys;

    public bool Contains(T item) => held.ContainsKey(item);

    public void Add(IPAddress home, T item)
    {
        var holder = HolderAt(home);
        held.Add(item, holder);
        holder.Items.Add(item);
        holder.Count(1);
    }

    /// <summary>What has to go for one that has just been added, if anything. That may be the new one itself.</summary>
    public T? DisplacedBy(T added, double now)
    {
        var (leaving, burden, since) = (added, held[added].Burden, now - grace);
        if (burden <= Math.Min(ofOneAddress, inAll + 1 - held.Count))
            return null;
        foreach (var holder in holders.Values)
        {
            if (holder.Burden < burden)
                continue;
            foreach (var item in holder.Items)
            {
                if (item == added || idleSince(item, now) is not { } idle)
                    continue;
                if (holder.Burden > burden || idle < since || (idle == since && leaving == added))
                    (leaving, burden, since) = (item, holder.Burden, idle);
            }
        }
        return leaving;
    }

    public bool Remove(T removed)
    {
        if (!held.Remove(removed, out var holder))
            return false;
        holder.Items.Remove(removed);
        holder.Count(-1);
        for (; holder is { IsEmpty: true }; holder = holder.Around)
            holders.Remove(holder.Network);
        return true;
    }

    Holder HolderAt(IPAddress network)
    {
        if (!holders.TryGetValue(network, out var holder))
            holders[network] = holder = new(network, HomeAddress.Around(network) is { } wider ? HolderAt(wider) : null);
        return holder;
    }

    /// <summary>An address, or a network around some.</summary>
    sealed class Holder(IPAddress network, Holder? around)
    {
        int held;

        /// <summary>Only an address has any.</summary>
        public HashSet<T> Items { get; } = [];
        public IPAddress Network => network;
        public Holder? Around => around;
        public bool IsEmpty => held == 0;

        /// <summary>What it holds, or its part of what the network around it does if that is more.</summary>
        public double Burden => around is null ? held : Math.Max(held, around.Burden / HomeAddress.Widening);

        public void Count(int change)
        {
            held += change;
            around?.Count(change);
        }
    }
}
