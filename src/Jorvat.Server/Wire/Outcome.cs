namespace Jorvat.Server.Wire;

/// <summary>What a piece of the work for a request leads to: the answer, or another piece.</summary>
abstract record Outcome;
