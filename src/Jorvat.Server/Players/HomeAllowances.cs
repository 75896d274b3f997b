using System.Net;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>The rations that all players behind one address share. They last until the server stops. For use in a transaction.</summary>
sealed class HomeAllowances
{
    readonly Dictionary<IPAddress, Allowance> allowances = [];
    double nextSweep;

    public Allowance Of(IPAddress address, Moment now)
    {
        const int period = Allowance.Minutes * 60;
        // Only a clock that was set back is further away from the next sweep.
        if (now.Stamp < nextSweep - period)
            allowances.Clear();
        if (allowances.Count == 0 || now.Stamp >= nextSweep)
        {
            nextSweep = now.Stamp + period;
            foreach (var (home, _) in allowances.Where(kept => kept.Value.IsWhole(now)))
                allowances.Remove(home);
        }
        if (!allowances.TryGetValue(address, out var allowance))
            allowances[address] = allowance = new();
        return allowance;
    }
}
