namespace Jorvat.Game.SocialNetworks;

/// <summary>The names on the wire of the method that posts to a wall.</summary>
public static class VK_WALL_POST
{
    public const string REQUEST_PATH = "wall.post";
    public const string PARAMETER_MESSAGE = "message";
    public const string PARAMETER_ATTACHMENTS = "attachments";
    public const string RESPONSE_POST_ID = "post_id";
}
