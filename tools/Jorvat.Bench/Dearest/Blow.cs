namespace Jorvat.Bench.Dearest;

/// <summary>What the attackers repeat, and the addresses that they seem to come from.</summary>
/// <param name="Connections">From each address.</param>
sealed record Blow(Uri Server, string[] Origins, string Path, string Body, string Signature, int Connections = 4);
