using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>A player's rations. Each holds a quarter of an hour's worth, and is refilled by the server's clock.</summary>
public sealed class Allowance
{
    public const int Minutes = 15;

    /// <summary>What somebody new begins with: he has had no time to earn what others have saved up.</summary>
    const int FirstMinutes = 2;

    /// <summary>Seconds that make up for rounding.</summary>
    const double Leeway = 0.001;

    /// <summary>When each ration is whole again, in seconds since 1971.</summary>
    public Dictionary<Ration, double> FullAt { get; init; } = [];

    internal static Allowance OfNewPlayer(Moment now) =>
        new()
        {
            FullAt = (
                (Ration[])[Ration.Kills, Ration.Silver, Ration.Experience, Ration.Gold, Ration.Fuel]
            ).ToDictionary(ration => ration, _ => now.Stamp + (Minutes - FirstMinutes) * 60),
        };

    /// <summary>Takes and returns as much of the wanted amount as is left.</summary>
    internal int Take(Ration ration, int wanted, double perMinute, Moment now)
    {
        if (wanted <= 0 || perMinute <= 0)
            return 0;
        var whole = Minutes * 60;
        var secondsEach = 60 / perMinute;
        var spent = Math.Clamp(FullAt.GetValueOrDefault(ration, now.Stamp) - now.Stamp, 0, whole);
        var granted = (int)Math.Min(wanted, (whole - spent + Leeway) / secondsEach);
        FullAt[ration] = now.Stamp + spent + granted * secondsEach;
        return granted;
    }

    internal bool IsWhole(Moment now) => FullAt.Values.All(time => time <= now.Stamp);

    /// <summary>Taking corrects a time that is too far away as well, but a call that is refused for it keeps nothing.</summary>
    internal void ShortenWaits(Moment now)
    {
        foreach (var (ration, time) in FullAt.ToList())
            FullAt[ration] = Math.Min(time, now.Stamp + Minutes * 60);
    }

    /// <summary>How long it takes at most until one more is there; null if none ever comes.</summary>
    internal static long? SecondsForOne(double perMinute) => perMinute > 0 ? (long)Math.Ceiling(60 / perMinute) : null;

    internal bool TryTake(Ration ration, double perMinute, Moment now) => Take(ration, 1, perMinute, now) == 1;
}
