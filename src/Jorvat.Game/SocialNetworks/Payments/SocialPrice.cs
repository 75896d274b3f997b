namespace Jorvat.Game.SocialNetworks;

/// <summary>A price in a web platform's own payment system.</summary>
public sealed record SocialPrice(float Value, SocialCurrency Currency)
{
    public string PriceString =>
        Currency switch
        {
            SocialCurrency.Mailik => $"{Value} мэйликов",
            SocialCurrency.Ok => $"{Value} ОК",
            SocialCurrency.Vote => $"{Value} голосов",
            _ => $"${Value}",
        };
}
