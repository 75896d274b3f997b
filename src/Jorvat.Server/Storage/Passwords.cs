using System.Globalization;
using System.Security.Cryptography;

namespace Jorvat.Server.Storage;

/// <summary>Makes and checks passwords. Both are slow on purpose: do neither in a transaction.</summary>
class Passwords
{
    const int Iterations = 210_000;

    /// <summary>The hash of no password, which takes as long to match as any other.</summary>
    public static readonly string OfNobody = $"{Iterations}::";

    /// <summary>Twelve characters, none of which can be mistaken for another.</summary>
    public (string Password, string Hash) Create()
    {
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", 12);
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = Stretch(password, salt, Iterations);
        return (password, $"{Iterations}:{Convert.ToHexString(salt)}:{Convert.ToHexString(hash)}");
    }

    public bool Match(string password, string? stored) =>
        stored?.Split(':') is [var iterations, var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(
            Stretch(password, Convert.FromHexString(salt), int.Parse(iterations, CultureInfo.InvariantCulture)),
            Convert.FromHexString(hash)
        );

    protected virtual byte[] Stretch(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA512, 32);
}
