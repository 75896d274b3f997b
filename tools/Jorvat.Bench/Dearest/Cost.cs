namespace Jorvat.Bench.Dearest;

/// <summary>What one call or message costs at its dearest.</summary>
/// <param name="Kilobytes">What the server sends for it, to all receivers together.</param>
/// <param name="PerSecond">How many of them one address sends in a second, as fast as it may.</param>
/// <param name="Burden">How many times as long an ordinary player's call takes meanwhile, or for how much of a second the relay is busy.</param>
sealed record Cost(string Name, double Ms, double Kilobytes, double PerSecond, double Burden);
