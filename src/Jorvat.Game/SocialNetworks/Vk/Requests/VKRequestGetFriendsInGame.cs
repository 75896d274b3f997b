namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// Asks for the player's friends who use the game: first their ids, then their profiles. It is complete after the
/// first step, so whoever needs the list waits for the outcome instead.
/// </summary>
public sealed class VKRequestGetFriendsInGame : VKRequest<List<VKUser>>
{
    readonly VKRequestUsersByID profiles = new();

    public override string Method => FRIENDS_GET_APP_USERS.REQUEST_PATH;

    public void AddField(VKUserField field) => profiles.AddField(field);

    protected override List<VKUser> Read(object? response) => [];

    protected override Action Accept(object? result)
    {
        if (VKJson.Array(result) is not [_, ..] ids)
            return base.Accept(result);
        profiles.AddUserIDs(ids);
        profiles.OnSuccess += Succeed;
        profiles.OnFailed += Fail;
        return VK.Token is null ? () => Fail("The player has logged out.") : profiles.Execute;
    }
}
