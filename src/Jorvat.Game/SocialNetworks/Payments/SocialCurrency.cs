namespace Jorvat.Game.SocialNetworks;

/// <summary>What the web platforms' own payment systems charge in.</summary>
public enum SocialCurrency
{
    Mailik,
    Ok,
    Vote,
    Dollar,
}
