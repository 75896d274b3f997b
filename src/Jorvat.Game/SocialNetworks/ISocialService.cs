namespace Jorvat.Game.SocialNetworks;

/// <summary>One social network, as the game sees it.</summary>
public interface ISocialService
{
    void InviteFriend() { }

    void PostNewLevelToWall() { }

    SocialPlatform Platform { get; }

    string Uid();

    string GetPriceStringById(string itemId) => "";

    void Post(string text, Texture picture, Action<bool> callback);

    /// <summary>The fields that identify the signed-in account to the backend.</summary>
    Dictionary<string, string> GetAuthParams();
}
