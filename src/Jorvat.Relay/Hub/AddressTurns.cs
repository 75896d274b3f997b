using System.Diagnostics.CodeAnalysis;
using System.Net;

namespace Jorvat.Relay.Hub;

/// <summary>
/// Shares one service among the addresses that use it, by what their work has cost and not by how often they ask. While
/// others are about, an address that has had more than its share waits, and the one that has waited longest for what it has
/// cost comes next. Alone it has everything, but never more than its share of the line. For one thread at a time.
/// </summary>
/// <typeparam name="T">The work that waits.</typeparam>
/// <param name="share">What an address may cost each second.</param>
/// <param name="most">How much of that it can save up, and how much it can owe.</param>
/// <param name="bytesPerSecond">What may be sent on an address's account in the long run.</param>
public sealed class AddressTurns<T>(double share, double most, double bytesPerSecond = long.MaxValue)
{
    /// <summary>For so many seconds after its last work an address counts as being about.</summary>
    const double Memory = 30;

    /// <summary>In so many seconds, most of what an address has cost is forgiven.</summary>
    const double Forgiveness = 30;

    /// <summary>The seconds of its bytes that an address can save up, and owe: some answers are long.</summary>
    const double BurstOfBytes = 5;

    /// <summary>Senders can forge any number of addresses. Beyond this, all for which nothing waits are forgotten.</summary>
    const int MostRemembered = 10_000;

    readonly Dictionary<IPAddress, Account> accounts = [];
    readonly List<Account> waiting = [];
    double nextSweep;
    double weighedSince;

    /// <summary>Whether the address may begin a piece of work at once. Whoever does charges it with the costs.</summary>
    public bool MayBegin(IPAddress address, double now)
    {
        var account = AccountOf(address, now);
        return account.Queue.Count == 0 && MayBegin(account, now);
    }

    public void Charge(IPAddress address, double cost, double now, double bytes = 0)
    {
        var account = AccountOf(address, now);
        account.Work.Charge(cost, now);
        account.Line.Charge(bytes, now);
        account.RecentCost += cost * WeightAt(now);
    }

    /// <summary>For work that is dropped when it would have to wait.</summary>
    public bool TrySpend(IPAddress address, double cost, double now)
    {
        if (!MayBegin(address, now))
            return false;
        Charge(address, cost, now);
        return true;
    }

    public void Wait(IPAddress address, T work, double now)
    {
        var account = AccountOf(address, now);
        if (account.Queue.Count == 0)
        {
            waiting.Add(account);
            account.WaitsSince = now;
        }
        account.Queue.Enqueue(work);
    }

    /// <summary>Gives the oldest work of the address whose turn it is.</summary>
    public bool TryTakeNext(double now, [MaybeNullWhen(false)] out T work)
    {
        Account? next = null;
        double highest = -1;
        foreach (var account in waiting)
        {
            var claim = account.ClaimAt(now);
            if (claim <= highest || !MayBegin(account, now))
                continue;
            next = account;
            highest = claim;
        }
        work = default;
        if (next is null)
            return false;
        work = next.Queue.Dequeue();
        next.WaitsSince = now;
        LeaveIfServed(next);
        return true;
    }

    public void Withdraw(IPAddress address, T withdrawn)
    {
        if (!accounts.TryGetValue(address, out var account))
            return;
        account.Queue = new(account.Queue.Where(work => !Equals(work, withdrawn)));
        LeaveIfServed(account);
    }

    bool MayBegin(Account account, double now) =>
        account.Line.LeftAt(now) > 0 && (accounts.Count == 1 || account.Work.LeftAt(now) > 0);

    /// <summary>Grows, so that older costs count ever less without being touched.</summary>
    double WeightAt(double now) => Math.Exp((now - weighedSince) / Forgiveness);

    void LeaveIfServed(Account account)
    {
        if (account.Queue.Count == 0)
            waiting.Remove(account);
    }

    Account AccountOf(IPAddress address, double now)
    {
        if (now > nextSweep)
            ForgetThoseGone(now, Memory);
        if (!accounts.TryGetValue(address, out var account))
        {
            if (accounts.Count >= MostRemembered)
                ForgetThoseGone(now, silence: 0);
            accounts[address] = account = new(
                new(share, most, now),
                new(bytesPerSecond, bytesPerSecond * BurstOfBytes, now)
            );
        }
        account.LastSeen = now;
        return account;
    }

    void ForgetThoseGone(double now, double silence)
    {
        nextSweep = now + Memory;
        var weight = WeightAt(now);
        weighedSince = now;
        foreach (var (address, account) in accounts)
        {
            account.RecentCost /= weight;
            if (account.Queue.Count == 0 && now - account.LastSeen >= silence)
                accounts.Remove(address);
        }
    }

    sealed class Account(Budget work, Budget line)
    {
        public Budget Work => work;
        public Budget Line => line;
        public Queue<T> Queue { get; set; } = [];

        /// <summary>Tells whose turn it is also among so many that each has its whole budget left.</summary>
        public double RecentCost { get; set; }

        /// <summary>When its oldest work began to wait, or when the one before that began.</summary>
        public double WaitsSince { get; set; }
        public double LastSeen { get; set; }

        /// <summary>
        /// Whoever has cost half as much waits a quarter of the time. So those who never stop asking hardly keep a player, however
        /// many they are, and yet among equals nobody waits long for his one dear call.
        /// </summary>
        public double ClaimAt(double now) =>
            RecentCost == 0 ? double.PositiveInfinity : (now - WaitsSince) / (RecentCost * RecentCost);
    }
}
