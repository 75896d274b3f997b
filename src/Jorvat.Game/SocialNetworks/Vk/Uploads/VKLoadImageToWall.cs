/*
 * Chains three requests: one gets an upload address, the next sends the picture there, and the
 * last saves it from the receipt. Each step's success handler starts the next one, and a failure
 * at any step goes to OnFailed.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>Turns a picture into a photo on VK in three requests. It runs once, and ends in exactly one of its events.</summary>
public sealed class VKLoadImageToWall
{
    public event Action<VKPhoto>? OnSuccess;
    public event Action<string>? OnFailed;

    public Texture? Image { get; set; }
    public string Caption { get; set; } = "";
    public int GroupID { get; set; }
    public int AlbumID { get; set; }
    public VKPhoto? Result { get; private set; }

    public void Execute()
    {
        if (AlbumID <= 0)
            Log.Error("[VKRequestPhotosSaveWallPhoto] AlbumID <= 0");
        // This only logs. The first request still runs, and the upload step is the one that
        // refuses a missing picture.
        if (Image is null)
            Log.Error("[VKRequestPhotosSaveWallPhoto] File == null");
        Run(new VKRequestPhotosGetWallUploadServer { GroupID = GroupID }, Upload);
    }

    void Upload(UploadServer server) =>
        Run(new VKRequestUploadFileToWall { Image = Image, UploadURL = server.UploadURL }, Save);

    void Save(VKRequestUploadFileToWall.UploadPhotoToWallResult receipt) =>
        Run(
            new VKRequestPhotosSaveWallPhoto
            {
                GroupID = GroupID,
                Caption = Caption,
                UploadPhotoToWallResult = receipt,
            },
            Finish
        );

    void Finish(List<VKPhoto> photos)
    {
        // Only the first saved photo is reported, and an empty list counts as a failure.
        if (photos is [var photo, ..])
        {
            Result = photo;
            OnSuccess?.Invoke(photo);
        }
        else
            Fail("No photo was saved.");
    }

    void Run<T>(VKRequest<T> step, Action<T> next)
    {
        // Both handlers are attached before Yield is read, so an early outcome is not missed.
        step.OnSuccess += next;
        step.OnFailed += Fail;
        // A step that is already done at this point is taken as one that sent nothing, and without
        // this check the chain would end silently.
        if (!VK.IsLoggedIn || step.Yield.IsDone)
            Fail($"{step.GetType().Name} did not start.");
    }

    void Fail(string failure) => OnFailed?.Invoke(failure);
}
