using System.Globalization;
using System.Security.Cryptography;

namespace Jorvat.Server.Storage;

/// <summary>Makes and checks passwords. But for an offered one, both are slow on purpose: do neither in a transaction.</summary>
class Passwords
{
    const int Iterations = 210_000;

    public (string Password, string Hash) Create() => Create(length: 12, Iterations);

    /// <summary>
    /// Anybody may ask for a new password, so it must cost next to nothing. It is so long instead that nobody could ever find
    /// it by trying.
    /// </summary>
    public (string Password, string Hash) Offer() => Create(length: 16, iterations: 1);

    public bool Match(string password, string? stored) =>
        stored?.Split(':') is [var iterations, var salt, var hash]
        && CryptographicOperations.FixedTimeEquals(
            Stretch(password, Convert.FromHexString(salt), int.Parse(iterations, CultureInfo.InvariantCulture)),
            Convert.FromHexString(hash)
        );

    /// <summary>None of the characters can be mistaken for another.</summary>
    (string Password, string Hash) Create(int length, int iterations)
    {
        var password = RandomNumberGenerator.GetString("abcdefghjkmnpqrstuvwxyz23456789", length);
        var salt = RandomNumberGenerator.GetBytes(16);
        var hash = Stretch(password, salt, iterations);
        return (password, $"{iterations}:{Convert.ToHexString(salt)}:{Convert.ToHexString(hash)}");
    }

    protected virtual byte[] Stretch(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA512, 32);
}
