namespace Jorvat.Relay.Hub;

/// <summary>What a sender may still spend. It starts full and refills steadily.</summary>
public sealed class Budget(double perSecond, double most, double now)
{
    readonly double most = most;
    double left = most;
    double refilledAt = now;

    /// <summary>Below 0 for a debt.</summary>
    public double LeftAt(double now)
    {
        left = Math.Min(most, left + Math.Max(0, now - refilledAt) * perSecond);
        refilledAt = now;
        return left;
    }

    /// <summary>Spends nothing when too little is left.</summary>
    public bool TrySpend(double cost, double now)
    {
        if (LeftAt(now) < cost)
            return false;
        left -= cost;
        return true;
    }

    /// <summary>For what is spent already. The debt never grows beyond what can be saved up.</summary>
    public void Charge(double cost, double now) => left = Math.Max(-most, LeftAt(now) - cost);
}
