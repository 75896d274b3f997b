namespace Jorvat.Game.SocialNetworks;

/// <summary>What every request shows to act for a user. Each platform has its own way to come by one.</summary>
public abstract class VKAccessToken(int userID, string accessToken, long expirationDate)
{
    public int UserID => userID;
    public string AccessToken => accessToken;

    /// <summary>In the platform's own unit. The library learns of the expiry from the platform, not from this.</summary>
    public long ExpirationDate => expirationDate;
}
