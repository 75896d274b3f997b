namespace Jorvat.Relay.Hub;

/// <summary>What a sender may still spend. It starts full and refills steadily.</summary>
public sealed class Allowance(double perSecond, double most, double now)
{
    readonly double most = most;
    double left = most;
    double refilledAt = now;

    /// <summary>Spends nothing when too little is left.</summary>
    public bool TrySpend(double cost, double now)
    {
        left = Math.Min(most, left + Math.Max(0, now - refilledAt) * perSecond);
        refilledAt = now;
        if (left < cost)
            return false;
        left -= cost;
        return true;
    }
}
