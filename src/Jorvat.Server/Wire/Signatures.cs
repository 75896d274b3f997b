using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Server.Wire;

/// <summary>Signs answers and checks requests with the key that client and server share.</summary>
static class Signatures
{
    public const string Header = "X-SIGNATURE";

    public static string Compute(string prefix, ReadOnlySpan<byte> body)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA512);
        hash.AppendData(Encoding.UTF8.GetBytes(prefix));
        hash.AppendData(body);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// <summary>
    /// Whoever has seen a signed body could lengthen it and sign the whole without the key, but only past bytes that no
    /// form contains.
    /// </summary>
    public static bool IsSigned(WireRequest request, string key) =>
        !request.Body.AsSpan().ContainsAnyExceptInRange((byte)' ', (byte)'~')
        && CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(request.Signature ?? ""),
            Encoding.UTF8.GetBytes(Compute(key, request.Body))
        );
}
