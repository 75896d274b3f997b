namespace Jorvat.Game.Data;

/// <summary>The account of a game centre that launched the game. This edition has none.</summary>
public interface IMailRuData
{
    string AppID { get; }
    string UserName { get; }
    string UserID { get; }
    string Token { get; }

    /// <summary>A culture name such as "de-DE".</summary>
    string Locale { get; }
    string Currency { get; }

    /// <summary>Goods bought in the centre's store reach the profile some time later, so it is asked for repeatedly.</summary>
    void OnSuccessPurchase();

    void SetCyclicVariables(JsonPrefs jsonPrefs);
}
