using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>
/// Ways into the web pages for the player's browser. Others on his computer can read the address with which it starts,
/// so a ticket in it opens one visit, and soon.
/// </summary>
sealed class PageTickets
{
    const int Seconds = 300;

    readonly Lock gate = new();

    /// <summary>By digest.</summary>
    readonly Dictionary<string, (int Player, long Until)> open = [];
    readonly Dictionary<int, string> digestOf = [];

    /// <summary>The digests of all that were issued lately, the oldest first.</summary>
    readonly Queue<string> issued = [];

    public string Issue(int player, Moment now)
    {
        var ticket = Secrets.Create();
        var digest = Secrets.Digest(ticket);
        lock (gate)
        {
            Withdraw(player);
            ForgetExpired(now);
            open[digest] = (player, now.Unix + Seconds);
            digestOf[player] = digest;
            issued.Enqueue(digest);
        }
        return ticket;
    }

    public void Withdraw(int player)
    {
        lock (gate)
            if (digestOf.Remove(player, out var digest))
                open.Remove(digest);
    }

    /// <summary>The player whose unused ticket it was.</summary>
    public int? Redeem(string ticket, Moment now)
    {
        lock (gate)
        {
            if (!open.TryGetValue(Secrets.Digest(ticket), out var entry))
                return null;
            Withdraw(entry.Player);
            return entry.Until >= now.Unix ? entry.Player : null;
        }
    }

    void ForgetExpired(Moment now)
    {
        while (issued.TryPeek(out var digest))
        {
            if (open.TryGetValue(digest, out var entry))
            {
                if (entry.Until >= now.Unix)
                    return;
                Withdraw(entry.Player);
            }
            issued.Dequeue();
        }
    }
}
