namespace Jorvat.Bench.Dearest;

/// <summary>What the attackers repeat, and the address that they seem to come from.</summary>
sealed record Blow(Uri Server, string Origin, string Path, string Body, string Signature);
