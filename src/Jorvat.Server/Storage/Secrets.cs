using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Server.Storage;

/// <summary>Makes tokens, and the form in which they are stored.</summary>
static class Secrets
{
    const int Length = 48;

    public static string Create() => RandomNumberGenerator.GetHexString(Length, lowercase: true);

    /// <summary>Whether <see cref="Create"/> could have made it.</summary>
    public static bool IsWellFormed(string secret) => secret.Length == Length && secret.All(char.IsAsciiHexDigitLower);

    public static string Digest(string secret) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
