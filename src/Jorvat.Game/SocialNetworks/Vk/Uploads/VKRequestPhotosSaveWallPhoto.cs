/*
 * Passes the upload receipt back to VK, together with the player's id, and reads the saved photos
 * from the answer. The receipt's server, photo and hash go on unchanged.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Has VK keep an uploaded picture as a photo that a post can show.</summary>
public sealed class VKRequestPhotosSaveWallPhoto : VKRequest<List<VKPhoto>>
{
    public override string Method => "photos.saveWallPhoto";
    public int GroupID { get; set; }
    public string Caption { get; set; } = "";
    public VKRequestUploadFileToWall.UploadPhotoToWallResult? UploadPhotoToWallResult { get; set; }

    public override void Execute()
    {
        // Without a receipt nothing is sent and no event is raised from here.
        if (UploadPhotoToWallResult is not { } receipt)
        {
            Log.Error("[VKRequestPhotosSaveWallPhoto] UploadFileResult == null");
            return;
        }
        // Zero or less means no community, and the parameter is left out.
        if (GroupID > 0)
            parameters["group_id"] = GroupID;
        // Needs a logged-in player, and throws otherwise.
        parameters["user_id"] = VK.Me?.ID ?? throw new InvalidOperationException("Nobody is logged in.");
        parameters["server"] = receipt.Server;
        parameters["photo"] = receipt.PhotoJson;
        parameters["hash"] = receipt.Hash;
        SetText("caption", Caption);
        base.Execute();
    }

    protected override List<VKPhoto> Read(object? response) => VKJson.ListOf(response, photo => new VKPhoto(photo));
}
