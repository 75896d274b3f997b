namespace Jorvat.Game.SocialNetworks;

/// <summary>The names on the wire of the method that sends an invitation.</summary>
public static class APPS_SEND_REQUEST
{
    public const string REQUEST_PATH = "apps.sendRequest";
    public const string PARAMETER_USER_ID = "user_id";
    public const string PARAMETER_TYPE = "type";
    public const string PARAMETER_TEXT = "text";
    public const string PARAMETER_NAME = "name";
    public const string PARAMETER_KEY = "key";
}
