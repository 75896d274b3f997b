namespace Jorvat.Game.SocialNetworks;

/// <summary>The names on the wire of the method that describes users.</summary>
public static class USERS_GET
{
    public const string REQUEST_PATH = "users.get";
    public const string PARAMETER_USER_IDS = "user_ids";
    public const string PARAMETER_FIELDS = "fields";
}
