using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A text of the server's own, in English and Russian.</summary>
sealed record Wording(string En, string Ru)
{
    /// <summary>The client's numbers for the two languages.</summary>
    public const int Russian = 1,
        English = 2;

    public string In(int language) => language == Russian ? Ru : En;

    /// <summary>In the language that his game has last saved.</summary>
    public string For(PlayerState player) =>
        In(player.ClientData["LanguageIndex"] is JsonValue value && value.TryGetValue(out int index) ? index : English);
}
