namespace Jorvat.Server.Wire;

/// <summary>What is still to be done for a request.</summary>
/// <param name="HashesPassword">Takes long, and whoever hashes nothing does not wait for it.</param>
sealed record PieceOfWork(Func<Outcome> Run, bool HashesPassword = false) : Outcome
{
    public static PieceOfWork Hashing<T>(Func<T> hash, Func<T, Outcome> rest) =>
        new(
            () =>
            {
                var result = hash();
                return new PieceOfWork(() => rest(result));
            },
            HashesPassword: true
        );
}
