namespace Jorvat.Server.Wire;

/// <summary>What is still to be done for a request.</summary>
sealed record PieceOfWork(Lane Lane, Func<Outcome> Run) : Outcome
{
    /// <param name="rest">A quick piece of its own.</param>
    public static PieceOfWork InTwo<T>(Lane lane, Func<T> slowWork, Func<T, Outcome> rest) =>
        new(
            lane,
            () =>
            {
                var result = slowWork();
                return new PieceOfWork(Lane.Calls, () => rest(result));
            }
        );
}
