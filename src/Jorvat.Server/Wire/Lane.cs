namespace Jorvat.Server.Wire;

/// <summary>Kinds of work, none of which has to wait for another.</summary>
enum Lane
{
    /// <summary>Quick, and mostly done inside a transaction.</summary>
    Calls,

    /// <summary>Hashes a password, which is slow on purpose.</summary>
    Hashing,

    /// <summary>Writes down what a call has found, on any thread.</summary>
    Open,
}
