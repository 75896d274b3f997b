namespace Jorvat.Game.SocialNetworks;

/// <summary>Asks where to upload a picture for the player's wall, or for a community's.</summary>
public sealed class VKRequestPhotosGetWallUploadServer : VKRequest<UploadServer>
{
    public override string Method => "photos.getWallUploadServer";
    public int GroupID { get; set; }

    public override void Execute()
    {
        if (GroupID > 0)
            parameters["group_id"] = GroupID;
        base.Execute();
    }

    protected override UploadServer Read(object? response) => new(VKJson.Object(response));
}
