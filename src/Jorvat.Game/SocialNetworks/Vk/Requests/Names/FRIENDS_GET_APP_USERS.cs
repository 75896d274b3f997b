namespace Jorvat.Game.SocialNetworks;

/// <summary>The names on the wire of the method that lists the friends who use the game.</summary>
public static class FRIENDS_GET_APP_USERS
{
    public const string REQUEST_PATH = "friends.getAppUsers";
}
