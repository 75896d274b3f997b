namespace Jorvat.Relay.Client;

/// <summary>The relay's time as a client estimates it. Within one connection it never runs backwards.</summary>
sealed class SharedClock(TimeProvider clock)
{
    /// <summary>Seconds by which the best sample worsens with each new one, so that drifting clocks are followed.</summary>
    const double Ageing = 0.001;

    readonly long started = clock.GetTimestamp();
    double offset = 1;
    double bestRoundTrip;
    double latest;

    public double Local => clock.GetElapsedTime(started).TotalSeconds;
    public double Now => latest = Math.Max(latest, Local + offset);

    public void Restart(double relayTime)
    {
        offset = relayTime - Local;
        bestRoundTrip = double.MaxValue;
        latest = 0;
    }

    /// <summary>The quickest round trip leaves the least doubt about when the relay read its clock.</summary>
    public void Sample(double askedAt, double relayTime)
    {
        var roundTrip = Local - askedAt;
        bestRoundTrip += Ageing;
        if (roundTrip > bestRoundTrip)
            return;
        bestRoundTrip = roundTrip;
        offset = relayTime + roundTrip / 2 - Local;
    }
}
