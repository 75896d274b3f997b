using System.Security.Cryptography;
using System.Text;

namespace Jorvat.Server.Wire;

/// <summary>Signs answers and checks requests with the key that client and server share.</summary>
static class Signatures
{
    public const string Header = "X-SIGNATURE";

    public static string Compute(string prefix, byte[] body) =>
        Convert.ToHexStringLower(SHA512.HashData([.. Encoding.UTF8.GetBytes(prefix), .. body]));

    public static bool IsSigned(WireRequest request, string key) =>
        CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(request.Signature ?? ""),
            Encoding.UTF8.GetBytes(Compute(key, request.Body))
        );
}
