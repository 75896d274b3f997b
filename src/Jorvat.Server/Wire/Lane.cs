namespace Jorvat.Server.Wire;

/// <summary>Kinds of work, none of which has to wait for another.</summary>
enum Lane
{
    /// <summary>Quick, and mostly done inside a transaction.</summary>
    Calls,

    /// <summary>Takes milliseconds, and hardly any of them inside a transaction.</summary>
    Aside,

    /// <summary>Hashes a password, which is slow on purpose.</summary>
    Hashing,

    /// <summary>Open to all at any time: writes down what the other work has found, and so grows no faster than that.</summary>
    Open,
}
