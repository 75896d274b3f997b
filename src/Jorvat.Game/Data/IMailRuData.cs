namespace Jorvat.Game.Data;

/// <summary>The account of a game centre that launched the game. This edition has none.</summary>
public interface IMailRuData
{
    /// <summary>A culture name such as "de-DE".</summary>
    string? Locale => null;

    string UserID { get; }
    string Token { get; }
    string Currency { get; }

    void SetCyclicVariables(JsonPrefs options);
}
