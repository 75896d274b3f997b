namespace Jorvat.Game.SocialNetworks;

/// <summary>The networks a player can sign in with.</summary>
public enum SocialPlatform
{
    Undefined,
    Facebook,
    Vkontakte,
    Odnoklassniki,
    Mail,
    Apple,
}
