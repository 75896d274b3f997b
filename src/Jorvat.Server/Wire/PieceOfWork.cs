namespace Jorvat.Server.Wire;

/// <summary>What is still to be done for a request.</summary>
sealed record PieceOfWork(Lane Lane, Func<Outcome> Run) : Outcome;
