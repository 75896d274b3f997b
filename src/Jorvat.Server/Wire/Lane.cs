namespace Jorvat.Server.Wire;

/// <summary>Kinds of work, neither of which has to wait for the other.</summary>
enum Lane
{
    /// <summary>Quick, and mostly done inside a transaction.</summary>
    Calls,

    /// <summary>Hashes a password, which is slow on purpose.</summary>
    Hashing,
}
