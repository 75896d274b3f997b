using System.Text.RegularExpressions;

namespace Jorvat.Game.Backend;

/// <summary>Keeps out of logs and reports whatever would let their reader act as the player.</summary>
public static partial class Secrets
{
    public const string Hidden = "***";

    const string Names =
        "password|token|authToken|device|signature|session_key|mailruGCOTP|access_token|auth_key|auth_sig|sig|params";

    /// <summary>Hides the secret values of a JSON text, a form body or an address.</summary>
    public static string Mask(string text) =>
        InQuery().Replace(InJson().Replace(text, $"$1\"{Hidden}\""), $"$1{Hidden}");

    public static string Mask(string name, string value) => Names.Split('|').Contains(name) ? Hidden : value;

    [GeneratedRegex($"""("(?:{Names})"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex InJson();

    [GeneratedRegex($@"(\b(?:{Names})=)[^&\s]*")]
    private static partial Regex InQuery();
}
