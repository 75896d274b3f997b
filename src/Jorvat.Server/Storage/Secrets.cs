using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Server.Storage;

/// <summary>Makes tokens and passwords, and the forms in which they are stored. Passwords are slow on purpose: hash none in a transaction.</summary>
static class Secrets
{
    const int Iterations = 210_000;
    const int Length = 48;

    public static string Create() => RandomNumberGenerator.GetHexString(Length, lowercase: true);

    /// <summary>Whether <see cref="Create"/> could have made it.</summary>
    public static bool IsWellFormed(string secret) => secret.Length == Length && secret.All(char.IsAsciiHexDigitLower);

    public static string Digest(string secret) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Twelve characters, none of which can be mistaken for another.</summary>
    public static (string Password, string Hash) CreatePassword()
    {
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", 12);
        return (password, HashPassword(password));
    }

    static string HashPassword(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{Iterations}:{Convert.ToHexString(salt)}:{Convert.ToHexString(Stretch(password, salt, Iterations))}";
    }

    public static bool IsPassword(string password, string? stored) =>
        stored?.Split(':') is [var iterations, var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(
            Stretch(password, Convert.FromHexString(salt), int.Parse(iterations, CultureInfo.InvariantCulture)),
            Convert.FromHexString(hash)
        );

    static byte[] Stretch(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA512, 32);
}
