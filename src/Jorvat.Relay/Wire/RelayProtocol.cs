using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Relay.Wire;

/// <summary>The version of the wire format and the sizes that both ends hold each other to.</summary>
public static class RelayProtocol
{
    /// <summary>Raised with every change of the format. It follows the first byte of a greeting in every version.</summary>
    public const int Version = 3;

    public const int MaxRequestBytes = 16 * 1024;

    /// <summary>
    /// Fits one datagram. A longer message travels in parts of this size, because a transport that puts datagrams
    /// together would also keep those of messages that never end.
    /// </summary>
    public const int MaxPartBytes = 1000;

    /// <summary>The most that a client puts together: several times the longest list of rooms.</summary>
    public const int MaxNoticeBytes = 4 * 1024 * 1024;

    /// <summary>A state travels unreliably, so it has to fit one datagram.</summary>
    public const int MaxStateBytes = 400;

    public const int MaxNameBytes = 256;

    /// <summary>Whoever looks for a room reads the names of all.</summary>
    public const int MaxRoomNameBytes = 64;

    /// <summary>A greeting has to fit one datagram, as nothing is put together for strangers.</summary>
    public const int MaxPassBytes = 400;
    public const int MaxItems = 4096;
    public const int MaxDepth = 8;

    /// <summary>The most user ids, receivers or listed keys that one request names.</summary>
    public const int MaxListLength = 32;

    /// <summary>Numbers from 900 up are left to the game, for participants that are no clients.</summary>
    public const int MaxActorNumber = 899;

    /// <summary>An object's id is its maker's actor number times this, plus a counter, so nobody has to ask for one.</summary>
    public const int ObjectIdsPerActor = 1_000_000;

    /// <summary>
    /// What a client shows in place of its session token. Anybody on the way can read it, and it opens the relay alone.
    /// </summary>
    public static string PassFor(string sessionToken) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(sessionToken)));
}
