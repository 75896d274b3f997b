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

    readonly Dictionary<string, (int Player, long Until)> open = [];

    public string Issue(int player, Moment now)
    {
        var ticket = Secrets.Create();
        lock (open)
        {
            Withdraw(player);
            foreach (var (digest, _) in open.Where(entry => entry.Value.Until < now.Unix))
                open.Remove(digest);
            open[Secrets.Digest(ticket)] = (player, now.Unix + Seconds);
        }
        return ticket;
    }

    public void Withdraw(int player)
    {
        lock (open)
            foreach (var (digest, _) in open.Where(entry => entry.Value.Player == player))
                open.Remove(digest);
    }

    /// <summary>The player whose unused ticket it was.</summary>
    public int? Redeem(string ticket, Moment now)
    {
        lock (open)
            return open.Remove(Secrets.Digest(ticket), out var entry) && entry.Until >= now.Unix ? entry.Player : null;
    }
}
